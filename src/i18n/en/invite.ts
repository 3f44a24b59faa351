/**
 * Supplies the texts for inviting a friend, from entering a code to the gifts on both sides. The
 * person invited and the host have separate gift texts, and nameFallback can stand in for name: "A
 * friend invited you". The friendSees preview quotes onboard.line1 word for word, so the two must
 * change together. Count picks the joined form, and 0 takes _other in English: "0 friends came
 * through your invite". The \n breaks in the share texts put the link and the code on lines of
 * their own, and both texts need link and code, while only withAlbum needs owned, total and album.
 */
export const invite = {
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
