/*
 * Gives the Finnish wording of the extras, one text for each path that the English extras have.
 */
import type { ExtrasTable } from '../table';

/**
 * Requests use the singular form, as in "Valitse" and "Kirjoita". In rightAnswer the number
 * follows the noun without a case ending, so any number fits as it is. The key menu-bar needs its
 * quotes because of the hyphen; a point in a key would make flatten treat it as unknown.
 */
export const EXTRAS_FI: ExtrasTable = {
  chooseItemPlaceholder: 'Valitse kohde',
  busy: 'Ladataan',
  comment: { title: 'Keskustelut', notSent: 'Ei vielä lähetetty', send: 'Lähetä' },
  home: { hasNews: 'Uutta sisältöä' },
  login: { showPassword: 'Näytä salasana' },
  links: { openOutside: 'Avaa selaimessa' },
  progress: { notEarned: 'Ei vielä ansaittu', myAvatar: 'Minun hahmoni' },
  live: { remote: { title: 'Kaukosäädin', question: 'Kysymys' } },
  scan: { typeCode: 'Kirjoita koodi' },
  quizz: { moveUp: 'Siirrä ylös', moveDown: 'Siirrä alas' },
  secureAccountMsg: { mailSent: 'Sähköposti on lähetetty' },
  imageChooser: { replace: 'Vaihda kuva' },
  createQuestion: { rightAnswer: 'Vastaus {{number}} on oikein' },
  tipsEdit: {
    newTip: 'Uusi vinkki',
    list: { select: 'Valitse luonnoksia' },
    chooseLayout: 'Valitse asettelu',
    recording: {
      switchCamera: 'Vaihda kameraa',
      showCamera: 'Takaisin kameraan',
      showClip: 'Toista viimeisin jakso',
    },
  },
  'menu-bar': { title: 'Valikko' },
  player: {
    play: 'Toista',
    replay: 'Toista uudelleen',
    stop: 'Pysäytä',
    mute: 'Mykistä',
    unmute: 'Poista mykistys',
    position: 'Kohta',
    jumpBack: '10 sekuntia taaksepäin',
    jumpForward: '10 sekuntia eteenpäin',
  },
};
