/*
 * Holds the extra interface texts in traditional characters with Hong Kong wording, for the code
 * `zh-hk`.
 */
import type { ExtrasTable } from '../table';

/**
 * "倒後" needs 後: `findForeignTexts` reports the simplified 后 here, as well as half-width `!`, `?`,
 * `:` and parentheses. Words such as "電郵" and "發送" differ from the Taiwanese table, which that
 * check cannot tell apart.
 */
export const EXTRAS_ZH_HK: ExtrasTable = {
  chooseItemPlaceholder: '請選擇一項',
  busy: '正在載入',
  comment: { title: '討論', notSent: '尚未發送', send: '發送' },
  home: { hasNews: '有新內容' },
  login: { showPassword: '顯示密碼' },
  links: { openOutside: '在瀏覽器中開啟' },
  progress: { notEarned: '尚未獲得', myAvatar: '我的頭像' },
  live: { remote: { title: '遙控器', question: '問題' } },
  scan: { typeCode: '請輸入代碼' },
  quizz: { moveUp: '上移', moveDown: '下移' },
  secureAccountMsg: { mailSent: '電郵已發送' },
  imageChooser: { replace: '更換圖片' },
  createQuestion: { rightAnswer: '答案 {{number}} 正確' },
  tipsEdit: {
    newTip: '新提示',
    list: { select: '選擇草稿' },
    chooseLayout: '選擇版面',
    recording: { switchCamera: '切換鏡頭', showCamera: '返回相機', showClip: '播放最後一個片段' },
  },
  'menu-bar': { title: '選單' },
  player: {
    play: '播放',
    replay: '重播',
    stop: '停止',
    mute: '靜音',
    unmute: '取消靜音',
    position: '播放位置',
    jumpBack: '倒後 10 秒',
    jumpForward: '快進 10 秒',
  },
};
