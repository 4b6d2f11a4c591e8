/*
 * Holds the Brazilian Portuguese wording of the extra interface texts, kept apart from the
 * European one and returned for the code `pt-br`.
 */
import type { ExtrasTable } from '../table';

/**
 * Several words differ from `EXTRAS_PT` on purpose of usage: "senha" for "palavra-passe",
 * "Carregando" for "A carregar", "câmera" for "câmara". `findForeignTexts` compares with English
 * and has no pattern for `pt-br`, so a text copied between the two tables has to be noticed by
 * reading.
 */
export const EXTRAS_PT_BR: ExtrasTable = {
  chooseItemPlaceholder: 'Escolha um item',
  busy: 'Carregando',
  comment: { title: 'Discussões', notSent: 'Ainda não enviado', send: 'Enviar' },
  home: { hasNews: 'Há novidades' },
  login: { showPassword: 'Mostrar a senha' },
  links: { openOutside: 'Abrir no navegador' },
  progress: { notEarned: 'Ainda não conquistado', myAvatar: 'Meu avatar' },
  live: { remote: { title: 'Controle remoto', question: 'Pergunta' } },
  scan: { typeCode: 'Digite o código' },
  quizz: { moveUp: 'Mover para cima', moveDown: 'Mover para baixo' },
  secureAccountMsg: { mailSent: 'O e-mail foi enviado' },
  imageChooser: { replace: 'Substituir a imagem' },
  createQuestion: { rightAnswer: 'A resposta {{number}} está certa' },
  tipsEdit: {
    newTip: 'Novo tip',
    list: { select: 'Selecionar rascunhos' },
    chooseLayout: 'Escolher um layout',
    recording: {
      switchCamera: 'Trocar de câmera',
      showCamera: 'Voltar à câmera',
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
    jumpBack: 'Voltar 10 segundos',
    jumpForward: 'Avançar 10 segundos',
  },
};
