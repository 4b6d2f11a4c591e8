/*
 * Gives the Danish wording of the extras, nested in the same groups as the English ones so that
 * each text has the same path.
 */
import type { ExtrasTable } from '../table';

/**
 * The labels for mute and unmute differ in their last word alone, "fra" for off and "til" for on,
 * so they are easily swapped. No check would notice, as both are Danish texts without
 * placeholders.
 */
export const EXTRAS_DA: ExtrasTable = {
  chooseItemPlaceholder: 'Vælg et element',
  busy: 'Indlæser',
  comment: { title: 'Diskussioner', notSent: 'Ikke sendt endnu', send: 'Send' },
  home: { hasNews: 'Noget nyt' },
  login: { showPassword: 'Vis adgangskoden' },
  links: { openOutside: 'Åbn i browseren' },
  progress: { notEarned: 'Ikke opnået endnu', myAvatar: 'Min avatar' },
  live: { remote: { title: 'Fjernbetjening', question: 'Spørgsmål' } },
  scan: { typeCode: 'Indtast koden' },
  quizz: { moveUp: 'Flyt op', moveDown: 'Flyt ned' },
  secureAccountMsg: { mailSent: 'E-mailen er sendt' },
  imageChooser: { replace: 'Udskift billedet' },
  createQuestion: { rightAnswer: 'Svar {{number}} er rigtigt' },
  tipsEdit: {
    newTip: 'Nyt tip',
    list: { select: 'Vælg kladder' },
    chooseLayout: 'Vælg et layout',
    recording: {
      switchCamera: 'Skift kamera',
      showCamera: 'Tilbage til kameraet',
      showClip: 'Afspil den seneste sekvens',
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Afspil',
    replay: 'Afspil igen',
    stop: 'Stop',
    mute: 'Slå lyden fra',
    unmute: 'Slå lyden til',
    position: 'Position',
    jumpBack: '10 sekunder tilbage',
    jumpForward: '10 sekunder frem',
  },
};
