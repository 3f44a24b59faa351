/**
 * Supplies the texts shown after a scan: the result, the experience gained, level-ups, new looks
 * and the suggested next step. Count selects the _one or _other form. The two again titles read
 * alike, yet both must exist because the lookup asks for a form by number; xpValue has no such
 * forms and falls back to its plain key. Units differ by text: unlockRange adds "m" to a bare
 * number, so 150 reads "Wider range: 150 m", whereas distance must already contain its unit. The
 * keys body, frame and sticker recur under unlockLook and look.title, so a new kind of look needs
 * both.
 */
export const celebrate = {
  toMap: 'To the map',
  headline: {
    assembled: 'Assembled!',
    firstFind: 'First card!',
  },
  stamp: { distance: 'found {{distance}} from here' },
  walkTask: {
    progress: '{{done}} of {{total}} so far',
    done: 'Task done!',
  },
  summary: {
    part: 'Part {{done}} of {{total}}',
    rock: '+ rock: {{rock}}',
  },
  next: {
    finishPart: 'Next: finish assembling here',
    scanHere: 'Next: one more scan here',
    toPoint: 'Next: point {{distance}} away',
    findPoints: 'Next: find points',
    noPoints: 'Next: back to the map',
    offline: 'Next',
    albumClosed: 'Next: album complete!',
  },
  levelUp: {
    title: 'Level {{level}}!',
    unlockRange: 'Wider range: {{meters}} m',
    unlockLook: {
      body: 'New case: {{name}}',
      frame: 'New frame: {{name}}',
      sticker: 'New sticker: {{name}}',
    },
  },
  find: {
    title: {
      newInferred: 'New card!',
      newConfirmed: 'New real find!',
      again_one: 'Again · #{{count}}',
      again_other: 'Again · #{{count}}',
      siteRead: 'Point read',
      empty: 'Nothing here',
      offline: 'No connection',
    },
    partName: 'Assembling',
    xpValue: '+{{count}}',
    xpUnit: 'XP',
    share: 'Show a friend',
    openCardHint: 'Opens the card',
    album: {
      a11y: 'Album {{album}}: {{x}} of {{y}}',
      a11yExtra_one: 'Album {{album}}: {{x}} of {{y}}, plus {{count}} real find beyond the album',
      a11yExtra_other:
        'Album {{album}}: {{x}} of {{y}}, plus {{count}} real finds beyond the album',
    },
    shareText: {
      confirmed:
        '{{name}}, {{era}} — a real find in my album. My Yoth Kelva scanner reads the layers underfoot.',
      inferred:
        '{{name}}, {{era}} — a new card in my album. A creature like this could have lived here. Yoth Kelva',
    },
    quiet: {
      place: '+ place: {{name}}',
      walkTask: 'Task: {{done}} of {{total}}',
    },
  },
  look: {
    title: {
      body: 'New case!',
      frame: 'New frame!',
      sticker: 'New sticker!',
    },
    source: {
      season: '{{name}} — seasonal look',
      gift: '{{name}} — a gift',
      badge: '{{name}} — for a badge',
      event: '{{name}} — event look',
    },
  },
};
