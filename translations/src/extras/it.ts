/*
 * Holds the Italian wording of the extra interface texts, a constant without logic that is reached
 * through the `it` entry of `EXTRAS`.
 */
import type { ExtrasTable } from '../table';

/**
 * The keys are optional in `ExtrasTable`, so leaving one out compiles, while a misspelled one does
 * not. For `it`, `findForeignTexts` allows 19 texts equal to the English plus a tolerance of 10:
 * the thirtieth adds a warning, and an equal text of three words or more is reported by itself.
 */
export const EXTRAS_IT: ExtrasTable = {
  chooseItemPlaceholder: 'Scegli un elemento',
  busy: 'Caricamento',
  comment: { title: 'Discussioni', notSent: 'Non ancora inviato', send: 'Invia' },
  home: { hasNews: 'Ci sono novità' },
  login: { showPassword: 'Mostra la password' },
  links: { openOutside: 'Apri nel browser' },
  progress: { notEarned: 'Non ancora ottenuto', myAvatar: 'Il mio avatar' },
  live: { remote: { title: 'Telecomando', question: 'Domanda' } },
  scan: { typeCode: 'Digita il codice' },
  quizz: { moveUp: 'Sposta su', moveDown: 'Sposta giù' },
  secureAccountMsg: { mailSent: "L'e-mail è stata inviata" },
  imageChooser: { replace: "Sostituisci l'immagine" },
  createQuestion: { rightAnswer: 'La risposta {{number}} è corretta' },
  tipsEdit: {
    newTip: 'Nuova tip',
    list: { select: 'Seleziona bozze' },
    chooseLayout: 'Scegli un layout',
    recording: {
      switchCamera: 'Cambia fotocamera',
      showCamera: 'Torna alla fotocamera',
      showClip: "Riproduci l'ultima sequenza",
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Riproduci',
    replay: 'Riproduci di nuovo',
    stop: 'Interrompi',
    mute: "Disattiva l'audio",
    unmute: "Attiva l'audio",
    position: 'Posizione',
    jumpBack: 'Indietro di 10 secondi',
    jumpForward: 'Avanti di 10 secondi',
  },
};
