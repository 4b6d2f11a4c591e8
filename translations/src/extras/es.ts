/*
 * Gives the Spanish wording of the extras, held to the same keys and placeholders as the English
 * one by check.test.ts.
 */
import type { ExtrasTable } from '../table';

/**
 * Requests use the informal "Elige" and "Escribe", most buttons the infinitive. A question added
 * here needs its opening mark, too: the check reports a text like "Seguro?" for Spanish. The word
 * "conseguida" is feminine to agree with what was not earned.
 */
export const EXTRAS_ES: ExtrasTable = {
  chooseItemPlaceholder: 'Elige un elemento',
  busy: 'Cargando',
  comment: { title: 'Conversaciones', notSent: 'Aún no enviado', send: 'Enviar' },
  home: { hasNews: 'Hay novedades' },
  login: { showPassword: 'Mostrar la contraseña' },
  links: { openOutside: 'Abrir en el navegador' },
  progress: { notEarned: 'Aún no conseguida', myAvatar: 'Mi avatar' },
  live: { remote: { title: 'Mando', question: 'Pregunta' } },
  scan: { typeCode: 'Escribe el código' },
  quizz: { moveUp: 'Subir', moveDown: 'Bajar' },
  secureAccountMsg: { mailSent: 'Se ha enviado el correo' },
  imageChooser: { replace: 'Cambiar la imagen' },
  createQuestion: { rightAnswer: 'La respuesta {{number}} es correcta' },
  tipsEdit: {
    newTip: 'Nuevo consejo',
    list: { select: 'Seleccionar borradores' },
    chooseLayout: 'Elegir un diseño',
    recording: {
      switchCamera: 'Cambiar de cámara',
      showCamera: 'Volver a la cámara',
      showClip: 'Reproducir la última secuencia',
    },
  },
  'menu-bar': { title: 'Menú' },
  player: {
    play: 'Reproducir',
    replay: 'Volver a reproducir',
    stop: 'Detener',
    mute: 'Silenciar',
    unmute: 'Activar el sonido',
    position: 'Posición',
    jumpBack: 'Retroceder 10 segundos',
    jumpForward: 'Avanzar 10 segundos',
  },
};
