/*
 * Holds the Hungarian wording of the extra interface texts, under the same nested keys as the
 * other languages, for the `hu` entry of `EXTRAS`.
 */
import type { ExtrasTable } from '../table';

/**
 * In `rightAnswer`, "A(z)" covers both forms of the article, because the number that fills the
 * blank decides which one is right. The full stop after the blank makes the number an ordinal: 2
 * gives "A(z) 2. válasz helyes". Both must stay when the sentence is reworded.
 */
export const EXTRAS_HU: ExtrasTable = {
  chooseItemPlaceholder: 'Válasszon egy elemet',
  busy: 'Betöltés',
  comment: { title: 'Beszélgetések', notSent: 'Még nincs elküldve', send: 'Küldés' },
  home: { hasNews: 'Újdonság érkezett' },
  login: { showPassword: 'Jelszó megjelenítése' },
  links: { openOutside: 'Megnyitás böngészőben' },
  progress: { notEarned: 'Még nincs megszerezve', myAvatar: 'Saját avatár' },
  live: { remote: { title: 'Távirányító', question: 'Kérdés' } },
  scan: { typeCode: 'Írja be a kódot' },
  quizz: { moveUp: 'Mozgatás felfelé', moveDown: 'Mozgatás lefelé' },
  secureAccountMsg: { mailSent: 'Az e-mailt elküldtük' },
  imageChooser: { replace: 'Kép cseréje' },
  createQuestion: { rightAnswer: 'A(z) {{number}}. válasz helyes' },
  tipsEdit: {
    newTip: 'Új tipp',
    list: { select: 'Piszkozatok kijelölése' },
    chooseLayout: 'Elrendezés választása',
    recording: {
      switchCamera: 'Kameraváltás',
      showCamera: 'Vissza a kamerához',
      showClip: 'Az utolsó jelenet lejátszása',
    },
  },
  'menu-bar': { title: 'Menü' },
  player: {
    play: 'Lejátszás',
    replay: 'Újrajátszás',
    stop: 'Leállítás',
    mute: 'Némítás',
    unmute: 'Hang bekapcsolása',
    position: 'Pozíció',
    jumpBack: 'Vissza 10 másodperccel',
    jumpForward: 'Előre 10 másodperccel',
  },
};
