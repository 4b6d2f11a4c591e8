/*
 * Holds the Polish wording of the extra interface texts, as plain data that the `pl` entry of
 * `EXTRAS` returns unchanged.
 */
import type { ExtrasTable } from '../table';

/**
 * The type turns each text into a plain `string`, so the compiler does not notice a lost or
 * renamed blank: `{{number}}` in `rightAnswer` has to be kept by hand. With 3 it reads "Odpowiedź
 * 3 jest poprawna". For `pl`, `findForeignTexts` warns from the twenty-second text that equals the
 * English.
 */
export const EXTRAS_PL: ExtrasTable = {
  chooseItemPlaceholder: 'Wybierz element',
  busy: 'Ładowanie',
  comment: { title: 'Dyskusje', notSent: 'Jeszcze nie wysłano', send: 'Wyślij' },
  home: { hasNews: 'Są nowości' },
  login: { showPassword: 'Pokaż hasło' },
  links: { openOutside: 'Otwórz w przeglądarce' },
  progress: { notEarned: 'Jeszcze nie zdobyto', myAvatar: 'Mój awatar' },
  live: { remote: { title: 'Pilot', question: 'Pytanie' } },
  scan: { typeCode: 'Wpisz kod' },
  quizz: { moveUp: 'Przenieś w górę', moveDown: 'Przenieś w dół' },
  secureAccountMsg: { mailSent: 'Wiadomość e-mail została wysłana' },
  imageChooser: { replace: 'Zmień obraz' },
  createQuestion: { rightAnswer: 'Odpowiedź {{number}} jest poprawna' },
  tipsEdit: {
    newTip: 'Nowa wskazówka',
    list: { select: 'Zaznacz brudnopisy' },
    chooseLayout: 'Wybierz układ',
    recording: {
      switchCamera: 'Przełącz kamerę',
      showCamera: 'Wróć do kamery',
      showClip: 'Odtwórz ostatnią sekwencję',
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Odtwórz',
    replay: 'Odtwórz ponownie',
    stop: 'Zatrzymaj',
    mute: 'Wycisz',
    unmute: 'Włącz dźwięk',
    position: 'Pozycja',
    jumpBack: '10 sekund wstecz',
    jumpForward: '10 sekund do przodu',
  },
};
