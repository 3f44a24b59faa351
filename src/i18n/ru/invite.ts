/**
 * Russian texts for inviting a friend: entering a code, the reasons it is refused, sharing one's
 * own code and the gifts that follow. The inserted `name` stands in the nominative throughout, as
 * in «Вас зовёт {{name}}», so a player's name needs no declension and `nameFallback` fits the same
 * place. In `joined` the verb changes along with the noun: 1 gives «пришёл 1 друг», 3 «пришли 3
 * друга», 5 «пришло 5 друзей», and 21 is again «пришёл 21 друг». The share texts put the link and
 * the code on lines of their own, below the sentence.
 */
export const invite = {
  // Stands inside a sentence; where it stands alone, the caller raises its first letter.
  nameFallback: 'друг',
  onboard: {
    haveCode: 'Есть код?',
    line1: 'Вас зовёт {{name}}',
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
    pairFriend: 'Другу: сразу после первой карточки',
    pairHost: 'Вам: когда друг соберёт первую карточку',
    pairOwned: 'ваш',
    pairLocked: 'за приглашение друга',
    codeLabel: 'Ваш код для друга',
    codeCopyA11y: 'Скопировать код для друга',
    copied: 'Скопировано',
    shareButton: 'Пригласить друга',
    friendSees: 'Друг увидит: «Вас зовёт {{name}}»',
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
    title: 'Подарок: вас зовёт {{name}}',
    hostTitle: 'Подарок: {{name}} уже в игре',
    look: 'Облик «{{name}}»',
    lineBoth: 'Вас зовёт {{name}}. Подарок достался обоим',
    lineKnown: 'Вас зовёт {{name}}. Друг увидит, что вы в игре',
    hostLine: 'Код сработал: у друга первая карточка. А это подарок вам',
    open: 'Открыть',
    toMap: 'На карту',
  },
};
