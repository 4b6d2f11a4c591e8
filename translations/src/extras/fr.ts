/*
 * Holds the French wording of the extra interface texts, from the comment box to the player
 * controls, which `tables.ts` hands out under the code `fr`.
 */
import type { ExtrasTable } from '../table';

/**
 * Texts with an apostrophe stand in double quotes, so it needs no escape. `{{number}}` is a blank
 * and must stay as spelled: with 2, `rightAnswer` reads "La réponse 2 est correcte". For `fr`,
 * `findForeignTexts` reports a question mark that directly follows a character other than white
 * space.
 */
export const EXTRAS_FR: ExtrasTable = {
  chooseItemPlaceholder: 'Choisissez un élément',
  busy: 'Chargement',
  comment: { title: 'Discussions', notSent: 'Pas encore envoyé', send: 'Envoyer' },
  home: { hasNews: 'Du nouveau' },
  login: { showPassword: 'Afficher le mot de passe' },
  links: { openOutside: 'Ouvrir dans le navigateur' },
  progress: { notEarned: 'Pas encore obtenu', myAvatar: 'Mon avatar' },
  live: { remote: { title: 'Télécommande', question: 'Question' } },
  scan: { typeCode: 'Saisissez le code' },
  quizz: { moveUp: 'Monter', moveDown: 'Descendre' },
  secureAccountMsg: { mailSent: "L'email a été envoyé" },
  imageChooser: { replace: "Remplacer l'image" },
  createQuestion: { rightAnswer: 'La réponse {{number}} est correcte' },
  tipsEdit: {
    newTip: 'Nouveau tips',
    list: { select: 'Sélectionner des brouillons' },
    chooseLayout: 'Choisir une mise en page',
    recording: {
      switchCamera: 'Changer de caméra',
      showCamera: 'Revenir à la caméra',
      showClip: 'Lire la dernière séquence',
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Lire',
    replay: 'Revoir',
    stop: 'Arrêter',
    mute: 'Couper le son',
    unmute: 'Activer le son',
    position: 'Position',
    jumpBack: 'Reculer de 10 secondes',
    jumpForward: 'Avancer de 10 secondes',
  },
};
