/**
 * Texts that screens ask for and no table holds. An empty one shows the last word of its own key; an edition may
 * supply any of them through its overrides.
 */
export const DEFAULT_TEXTS = {
  answer: '',
  loading: '',
  ok: '',
  send: '',
  chooseItemPlaceholder: 'Choose an item',
  googleLogin: 'Log in with Google',
  'home.hasNews': 'Something new',
  'login.parentPasswordInvalid': 'The shop password must be longer than {{minChar}} characters',
  'login.shopLogin': 'Shop login',
  'login.shopPassword': 'Shop password',
  'login.showPassword': 'Show the password',
  'links.openOutside': 'Open in the browser',
  'quizz.moveUp': 'Move up',
  'quizz.moveDown': 'Move down',
  'secureAccountMsg.mailSent': 'The email has been sent',
  'menu-bar.title': 'Menu',
  'player.play': 'Play',
  'player.replay': 'Replay',
  'player.stop': 'Stop',
  'player.mute': 'Mute',
  'player.unmute': 'Unmute',
  'player.position': 'Position',
  'player.jumpBack': 'Back 10 seconds',
  'player.jumpForward': 'Forward 10 seconds',
} as const;
