/*
 * Holds the Norwegian Bokmål wording of the extra interface texts; its code is `nb`, and
 * `TableCode` has no plain `no`.
 */
import type { ExtrasTable } from '../table';

/**
 * The ten seconds in `jumpBack` and `jumpForward` are plain text and not a blank, so another step
 * means new wording here and in the other tables. `findForeignTexts` lets 45 texts equal the
 * English for `nb`, 35 plus the tolerance, before it warns about their number.
 */
export const EXTRAS_NB: ExtrasTable = {
  chooseItemPlaceholder: 'Velg et element',
  busy: 'Laster',
  comment: { title: 'Diskusjoner', notSent: 'Ikke sendt ennå', send: 'Send' },
  home: { hasNews: 'Noe nytt' },
  login: { showPassword: 'Vis passordet' },
  links: { openOutside: 'Åpne i nettleseren' },
  progress: { notEarned: 'Ikke oppnådd ennå', myAvatar: 'Min avatar' },
  live: { remote: { title: 'Fjernkontroll', question: 'Spørsmål' } },
  scan: { typeCode: 'Skriv inn koden' },
  quizz: { moveUp: 'Flytt opp', moveDown: 'Flytt ned' },
  secureAccountMsg: { mailSent: 'E-posten er sendt' },
  imageChooser: { replace: 'Bytt ut bildet' },
  createQuestion: { rightAnswer: 'Svar {{number}} er riktig' },
  tipsEdit: {
    newTip: 'Nytt tips',
    list: { select: 'Velg utkast' },
    chooseLayout: 'Velg et oppsett',
    recording: {
      switchCamera: 'Bytt kamera',
      showCamera: 'Tilbake til kameraet',
      showClip: 'Spill av den siste sekvensen',
    },
  },
  'menu-bar': { title: 'Meny' },
  player: {
    play: 'Spill av',
    replay: 'Spill av på nytt',
    stop: 'Stopp',
    mute: 'Slå av lyden',
    unmute: 'Slå på lyden',
    position: 'Posisjon',
    jumpBack: '10 sekunder tilbake',
    jumpForward: '10 sekunder frem',
  },
};
