/*
 * Holds the Japanese wording of the extra interface texts, which `EXTRAS` returns for the code
 * `ja`.
 */
import type { ExtrasTable } from '../table';

/**
 * Punctuation has to be full-width: `findForeignTexts` reports a half-width `!`, `?`, `:` or
 * parenthesis for `ja`, and also a Chinese character outside its Shift_JIS set. The blank needs no
 * spaces around it: 2 gives "回答2が正解".
 */
export const EXTRAS_JA: ExtrasTable = {
  chooseItemPlaceholder: '項目を選択してください',
  busy: '読み込み中',
  comment: { title: 'ディスカッション', notSent: '未送信', send: '送信' },
  home: { hasNews: '新着あり' },
  login: { showPassword: 'パスワードを表示' },
  links: { openOutside: 'ブラウザで開く' },
  progress: { notEarned: '未獲得', myAvatar: '私のアバター' },
  live: { remote: { title: 'リモコン', question: '質問' } },
  scan: { typeCode: 'コードを入力してください' },
  quizz: { moveUp: '上へ移動', moveDown: '下へ移動' },
  secureAccountMsg: { mailSent: 'メールを送信しました' },
  imageChooser: { replace: '画像を変更' },
  createQuestion: { rightAnswer: '回答{{number}}が正解' },
  tipsEdit: {
    newTip: '新しいヒント',
    list: { select: '下書きを選択' },
    chooseLayout: 'レイアウトを選択',
    recording: {
      switchCamera: 'カメラを切り替える',
      showCamera: 'カメラに戻る',
      showClip: '最後のシーンを再生',
    },
  },
  'menu-bar': { title: 'メニュー' },
  player: {
    play: '再生',
    replay: 'もう一度再生',
    stop: '停止',
    mute: 'ミュート',
    unmute: 'ミュート解除',
    position: '再生位置',
    jumpBack: '10秒戻る',
    jumpForward: '10秒進む',
  },
};
