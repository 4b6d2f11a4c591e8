/*
 * Holds the Romanian wording of the extra interface texts, which `EXTRAS` returns for the code
 * `ro`.
 */
import type { ExtrasTable } from '../table';

/**
 * The letters ș and ț are written with a comma below, as in "Afișează" and "Alegeți". The forms
 * with a cedilla look almost the same but are other characters, and `findForeignTexts` reports
 * them for `ro`. Watch for them in pasted text. With 2, `rightAnswer` reads "Răspunsul 2 este
 * corect".
 */
export const EXTRAS_RO: ExtrasTable = {
  chooseItemPlaceholder: 'Alegeți un element',
  busy: 'Se încarcă',
  comment: { title: 'Discuții', notSent: 'Netrimis încă', send: 'Trimite' },
  home: { hasNews: 'Există noutăți' },
  login: { showPassword: 'Afișează parola' },
  links: { openOutside: 'Deschide în browser' },
  progress: { notEarned: 'Încă neobținută', myAvatar: 'Avatarul meu' },
  live: { remote: { title: 'Telecomandă', question: 'Întrebare' } },
  scan: { typeCode: 'Introduceți codul' },
  quizz: { moveUp: 'Mută în sus', moveDown: 'Mută în jos' },
  secureAccountMsg: { mailSent: 'Emailul a fost trimis' },
  imageChooser: { replace: 'Înlocuiește imaginea' },
  createQuestion: { rightAnswer: 'Răspunsul {{number}} este corect' },
  tipsEdit: {
    newTip: 'Tips nou',
    list: { select: 'Selectează ciorne' },
    chooseLayout: 'Alege un aspect',
    recording: {
      switchCamera: 'Schimbă camera',
      showCamera: 'Înapoi la cameră',
      showClip: 'Redă ultima secvență',
    },
  },
  'menu-bar': { title: 'Meniu' },
  player: {
    play: 'Redă',
    replay: 'Redă din nou',
    stop: 'Oprește',
    mute: 'Oprește sunetul',
    unmute: 'Pornește sunetul',
    position: 'Poziție',
    jumpBack: 'Înapoi cu 10 secunde',
    jumpForward: 'Înainte cu 10 secunde',
  },
};
