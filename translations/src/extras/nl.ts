/*
 * Holds the Dutch wording of the extra interface texts, grouped by the part of the interface that
 * shows them and reached through the `nl` entry of `EXTRAS`.
 */
import type { ExtrasTable } from '../table';

/**
 * Short words may be the same as in English: for `nl`, `findForeignTexts` allows 39 of them plus
 * 10, so the fiftieth adds a warning. An equal text of more than two words is reported however few
 * there are, since it is taken for one left untranslated.
 */
export const EXTRAS_NL: ExtrasTable = {
  chooseItemPlaceholder: 'Kies een item',
  busy: 'Bezig met laden',
  comment: { title: 'Discussies', notSent: 'Nog niet verzonden', send: 'Verzenden' },
  home: { hasNews: 'Er is iets nieuws' },
  login: { showPassword: 'Wachtwoord tonen' },
  links: { openOutside: 'Openen in de browser' },
  progress: { notEarned: 'Nog niet behaald', myAvatar: 'Mijn avatar' },
  live: { remote: { title: 'Afstandsbediening', question: 'Vraag' } },
  scan: { typeCode: 'Typ de code' },
  quizz: { moveUp: 'Omhoog verplaatsen', moveDown: 'Omlaag verplaatsen' },
  secureAccountMsg: { mailSent: 'De e-mail is verzonden' },
  imageChooser: { replace: 'Afbeelding vervangen' },
  createQuestion: { rightAnswer: 'Antwoord {{number}} is juist' },
  tipsEdit: {
    newTip: 'Nieuwe tip',
    list: { select: 'Concepten selecteren' },
    chooseLayout: 'Een indeling kiezen',
    recording: {
      switchCamera: 'Van camera wisselen',
      showCamera: 'Terug naar de camera',
      showClip: 'Laatste fragment afspelen',
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Afspelen',
    replay: 'Opnieuw afspelen',
    stop: 'Stoppen',
    mute: 'Geluid uit',
    unmute: 'Geluid aan',
    position: 'Positie',
    jumpBack: '10 seconden terug',
    jumpForward: '10 seconden vooruit',
  },
};
