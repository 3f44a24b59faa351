import type { Russian } from '../russian';

export const en = {
  nameFallback: 'A friend',
  onboard: {
    haveCode: 'Have a code?',
    line1: '{{name}} invited you',
    line2: 'A gift after your first card',
  },
  enter: {
    title: 'Friend code',
    hint: "Enter your friend's code: an invite or a gift.",
    placeholder: 'K7M-4PX',
    done: 'Done',
    error: {
      notFound: 'No such code — check the letters',
      own: "That's your code — send it on",
      notNew: 'Codes work in your first week of play',
      already: 'You already have a gift from a friend',
      network: 'No network — try again',
    },
  },
  redeem: { deviceUsed: 'This phone has already received the gift' },
  profile: {
    row: 'Invite a friend',
    codeRow: 'Friend code',
  },
  screen: {
    title: 'Invite a friend',
    pairFriend: 'For your friend — right after their first card',
    pairHost: 'For you — when your friend gets a first card',
    pairOwned: 'yours',
    pairLocked: 'for inviting a friend',
    codeLabel: 'Your friend code',
    codeCopyA11y: 'Copy friend code',
    copied: 'Copied',
    shareButton: 'Invite a friend',
    friendSees: 'Your friend will see: “{{name}} invited you”',
    joined_one: '{{count}} friend came through your invite',
    joined_other: '{{count}} friends came through your invite',
  },
  share: {
    chooserTitle: 'Invite a friend',
    withAlbum:
      "I have {{owned}} of {{total}} in “{{album}}” — what's under your feet?\n{{link}}\nFriend code: {{code}}",
    plain:
      "I'm playing a game where a scanner reads the ground underfoot and shows ancient creatures. What's under your feet?\n{{link}}\nFriend code: {{code}}",
  },
  gift: {
    title: 'A gift: {{name}} invited you',
    hostTitle: 'A gift: {{name}} is in the game',
    look: 'Look “{{name}}”',
    lineBoth: '{{name}} invited you — you both got a gift',
    lineKnown: "{{name}} invited you — they'll see you're in",
    hostLine: 'Your code worked: your friend has a first card. A gift for you',
    open: 'Open',
    toMap: 'To the map',
  },
};

export const ru: Russian<typeof en> = {
  nameFallback: 'Друг',
  onboard: {
    haveCode: 'Есть код?',
    line1: '{{name}} зовёт в игру',
    line2: 'Подарок ждёт после первой карточки',
  },
  enter: {
    title: 'Код друга',
    hint: 'Введите код друга: с приглашением или с подарком.',
    placeholder: 'K7M-4PX',
    done: 'Готово',
    error: {
      notFound: 'Такого кода нет, проверьте буквы',
      own: 'Это ваш код, отправьте его другу',
      notNew: 'Коды действуют в первую неделю игры',
      already: 'Подарок от друга у вас уже есть',
      network: 'Нет сети, попробуйте снова',
    },
  },
  redeem: { deviceUsed: 'На этом телефоне подарок уже получен' },
  profile: {
    row: 'Пригласить друга',
    codeRow: 'Код друга',
  },
  screen: {
    title: 'Пригласить друга',
    pairFriend: 'Другу: после первой карточки',
    pairHost: 'Вам: после первой карточки друга',
    pairOwned: 'ваш',
    pairLocked: 'за приглашение друга',
    codeLabel: 'Ваш код для друга',
    codeCopyA11y: 'Скопировать код для друга',
    copied: 'Скопировано',
    shareButton: 'Пригласить друга',
    friendSees: 'Друг увидит: «{{name}} зовёт в игру»',
    joined_one: 'По вашему приглашению пришёл {{count}} друг',
    joined_few: 'По вашему приглашению пришли {{count}} друга',
    joined_many: 'По вашему приглашению пришло {{count}} друзей',
    joined_other: 'По вашему приглашению пришли {{count}} друга',
  },
  share: {
    chooserTitle: 'Пригласить друга',
    withAlbum:
      'У меня {{owned}} из {{total}} в альбоме «{{album}}». А что под ногами у тебя?\n{{link}}\nКод друга: {{code}}',
    plain:
      'Играю в игру, где сканер читает землю под ногами и показывает древних существ. А что под ногами у тебя?\n{{link}}\nКод друга: {{code}}',
  },
  gift: {
    title: '{{name}} зовёт в игру: вам подарок',
    hostTitle: '{{name}} уже в игре: вам подарок',
    look: 'Облик «{{name}}»',
    lineBoth: '{{name}} зовёт в игру. Подарок достался обоим',
    lineKnown: '{{name}} зовёт в игру и увидит, что вы пришли',
    hostLine: 'Код сработал: у друга первая карточка. А это подарок вам',
    open: 'Открыть',
    toMap: 'На карту',
  },
};
