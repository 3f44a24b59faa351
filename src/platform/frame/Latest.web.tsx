import { phoneRecords } from '../phone/phoneState.web';
import { openOtherPhone } from './openOtherPhone.web';
import { usePhone } from './usePhone.web';

const rowsShown = 12;
const clockFormat = { hour12: false } as const;

/** Icons as SVG paths in a 16 x 16 view box. */
const marks = {
  notice: 'M8 1a5 5 0 0 0-5 5v4l-1.5 2h13L13 10V6a5 5 0 0 0-5-5zM6 13h4a2 2 0 0 1-4 0z',
  share: 'M9 2l6 5.5L9 13v-3.5C5 9.5 2.5 11 1 14c0-5 3-8 8-8.5z',
  sound: 'M2 6h3l4-4v12l-4-4H2zm9-1.5a5 5 0 0 1 0 7v-1.6a3.5 3.5 0 0 0 0-3.8z',
  page: 'M3 1h7l3 3v11H3zm2 5v1.3h6V6zm0 3v1.3h6V9z',
  alert: 'M8 1l7.5 13.5H.5zM7.3 6v4.5h1.400V6zm0 5.700V13h1.400v-1.3z',
};

type Row = {
  at: number;
  mark: keyof typeof marks;
  title: string;
  text?: string;
  link?: string | null;
};

const linkPattern = /https?:\/\/\S+/;

function rows(): Row[] {
  const { notifications, shared, sounds, opened, alerts } = phoneRecords;
  const all: Row[] = [
    ...notifications.map(({ at, title, body }): Row => ({ at, mark: 'notice', title, text: body })),
    ...shared.map(
      ({ at, text }): Row => ({
        at,
        mark: 'share',
        title: 'Shared',
        text: text ?? '',
        link: text?.match(linkPattern)?.[0] ?? null,
      }),
    ),
    ...sounds.map(({ at, name }): Row => ({ at, mark: 'sound', title: name })),
    ...opened.map(({ at, url }): Row => ({ at, mark: 'page', title: 'Opened', text: url })),
    ...alerts.map(({ at, title, message }): Row => ({ at, mark: 'alert', title, text: message })),
  ];
  return all.sort((a, b) => b.at - a.at).slice(0, rowsShown);
}

/** The simulated phone's latest events, newest first. */
export function Latest() {
  usePhone();
  const latest = rows();
  return (
    <section className="latest">
      <h2>Latest events</h2>
      {latest.length === 0 && <p>Notifications, shares and sounds appear here.</p>}
      <ol>
        {latest.map(({ at, mark, title, text, link }) => (
          <li key={`${at} ${mark} ${title}`}>
            <svg aria-hidden="true" viewBox="0 0 16 16" width="16" height="16">
              <path d={marks[mark]} />
            </svg>
            <div>
              <b>{title}</b>
              {text && <p>{text}</p>}
              {link && (
                <button
                  type="button"
                  className="quiet"
                  onClick={() => openOtherPhone(new URL(link).pathname)}
                >
                  Open on the other phone
                </button>
              )}
            </div>
            <time>{new Date(at).toLocaleTimeString('en-GB', clockFormat)}</time>
          </li>
        ))}
      </ol>
    </section>
  );
}
