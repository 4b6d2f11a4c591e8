/*
 * Holds the European Portuguese wording of the extra interface texts, a full table of its own and
 * not a list of differences from `pt-br`.
 */
import type { ExtrasTable } from '../table';

/**
 * A change to a text here does not reach `EXTRAS_PT_BR`, even where both read the same, as in
 * `comment` and `quizz`; edit both if both should change. "Comando", "câmara" and "palavra-passe"
 * are the European words. The count of texts equal to the English may reach 32 before
 * `findForeignTexts` warns.
 */
export const EXTRAS_PT: ExtrasTable = {
  chooseItemPlaceholder: 'Escolha um elemento',
  busy: 'A carregar',
  comment: { title: 'Discussões', notSent: 'Ainda não enviado', send: 'Enviar' },
  home: { hasNews: 'Há novidades' },
  login: { showPassword: 'Mostrar a palavra-passe' },
  links: { openOutside: 'Abrir no navegador' },
  progress: { notEarned: 'Ainda não obtido', myAvatar: 'O meu avatar' },
  live: { remote: { title: 'Comando', question: 'Pergunta' } },
  scan: { typeCode: 'Introduza o código' },
  quizz: { moveUp: 'Mover para cima', moveDown: 'Mover para baixo' },
  secureAccountMsg: { mailSent: 'O email foi enviado' },
  imageChooser: { replace: 'Substituir a imagem' },
  createQuestion: { rightAnswer: 'A resposta {{number}} está certa' },
  tipsEdit: {
    newTip: 'Novo tip',
    list: { select: 'Selecionar rascunhos' },
    chooseLayout: 'Escolher um esquema',
    recording: {
      switchCamera: 'Mudar de câmara',
      showCamera: 'Voltar à câmara',
      showClip: 'Reproduzir a última sequência',
    },
  },
  'menu-bar': { title: 'Menu' },
  player: {
    play: 'Reproduzir',
    replay: 'Reproduzir novamente',
    stop: 'Parar',
    mute: 'Desativar o som',
    unmute: 'Ativar o som',
    position: 'Posição',
    jumpBack: 'Recuar 10 segundos',
    jumpForward: 'Avançar 10 segundos',
  },
};
