/*
 * Holds the Swedish wording of the extra interface texts, in the nested shape that `ExtrasTable`
 * takes from the English extras, for the code `sv`.
 */
import type { ExtrasTable } from '../table';

/**
 * The shape is checked at compile time, the wording is not. For `sv`, `findForeignTexts` allows 17
 * texts equal to the English plus 10, so 27 pass and 28 add a warning. It has no pattern that
 * tells Swedish from Norwegian, so a line copied from `EXTRAS_NB` needs a reader's eye.
 */
export const EXTRAS_SV: ExtrasTable = {
  chooseItemPlaceholder: 'Välj ett alternativ',
  busy: 'Läser in',
  comment: { title: 'Diskussioner', notSent: 'Inte skickat ännu', send: 'Skicka' },
  home: { hasNews: 'Något nytt' },
  login: { showPassword: 'Visa lösenordet' },
  links: { openOutside: 'Öppna i webbläsaren' },
  progress: { notEarned: 'Inte uppnått ännu', myAvatar: 'Min avatar' },
  live: { remote: { title: 'Fjärrkontroll', question: 'Fråga' } },
  scan: { typeCode: 'Skriv koden' },
  quizz: { moveUp: 'Flytta upp', moveDown: 'Flytta ned' },
  secureAccountMsg: { mailSent: 'E-postmeddelandet har skickats' },
  imageChooser: { replace: 'Byt ut bilden' },
  createQuestion: { rightAnswer: 'Svar {{number}} är rätt' },
  tipsEdit: {
    newTip: 'Nytt tips',
    list: { select: 'Välj utkast' },
    chooseLayout: 'Välj en layout',
    recording: {
      switchCamera: 'Byt kamera',
      showCamera: 'Tillbaka till kameran',
      showClip: 'Spela upp den senaste sekvensen',
    },
  },
  'menu-bar': { title: 'Meny' },
  player: {
    play: 'Spela upp',
    replay: 'Spela upp igen',
    stop: 'Stoppa',
    mute: 'Stäng av ljudet',
    unmute: 'Sätt på ljudet',
    position: 'Position',
    jumpBack: '10 sekunder bakåt',
    jumpForward: '10 sekunder framåt',
  },
};
