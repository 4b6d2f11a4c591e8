/*
 * Gives the German wording of the extras; a key added to or removed from the English extras has to
 * change here as well.
 */
import type { ExtrasTable } from '../table';

/**
 * Actions are put in the infinitive, such as "Code eingeben", which avoids the choice between "du"
 * and "Sie". The 10 seconds of the jumps are plain text and not a placeholder, so another length
 * would need new wording in every language.
 */
export const EXTRAS_DE: ExtrasTable = {
  chooseItemPlaceholder: 'Ein Element auswählen',
  busy: 'Wird geladen',
  comment: { title: 'Diskussionen', notSent: 'Noch nicht gesendet', send: 'Senden' },
  home: { hasNews: 'Es gibt Neues' },
  login: { showPassword: 'Passwort anzeigen' },
  links: { openOutside: 'Im Browser öffnen' },
  progress: { notEarned: 'Noch nicht erhalten', myAvatar: 'Mein Avatar' },
  live: { remote: { title: 'Fernbedienung', question: 'Frage' } },
  scan: { typeCode: 'Code eingeben' },
  quizz: { moveUp: 'Nach oben verschieben', moveDown: 'Nach unten verschieben' },
  secureAccountMsg: { mailSent: 'Die E-Mail wurde gesendet' },
  imageChooser: { replace: 'Bild ersetzen' },
  createQuestion: { rightAnswer: 'Antwort {{number}} ist richtig' },
  tipsEdit: {
    newTip: 'Neuer Tipp',
    list: { select: 'Entwürfe auswählen' },
    chooseLayout: 'Layout auswählen',
    recording: {
      switchCamera: 'Kamera wechseln',
      showCamera: 'Zurück zur Kamera',
      showClip: 'Letzte Sequenz abspielen',
    },
  },
  'menu-bar': { title: 'Menü' },
  player: {
    play: 'Abspielen',
    replay: 'Erneut abspielen',
    stop: 'Stopp',
    mute: 'Ton aus',
    unmute: 'Ton ein',
    position: 'Position',
    jumpBack: '10 Sekunden zurück',
    jumpForward: '10 Sekunden vor',
  },
};
