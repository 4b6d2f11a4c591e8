/*
 * Holds the extra interface texts in traditional characters with Taiwanese wording, for the code
 * `zh-tw`.
 */
import type { ExtrasTable } from '../table';

/**
 * Independent of `EXTRAS_ZH_HK`, though many texts are equal: a correction to a shared text has to
 * be made in both. A character outside the Big5 set of `findForeignTexts`, such as the simplified
 * 请, is reported.
 */
export const EXTRAS_ZH_TW: ExtrasTable = {
  chooseItemPlaceholder: '請選擇一個項目',
  busy: '載入中',
  comment: { title: '討論', notSent: '尚未傳送', send: '傳送' },
  home: { hasNews: '有新內容' },
  login: { showPassword: '顯示密碼' },
  links: { openOutside: '在瀏覽器中開啟' },
  progress: { notEarned: '尚未獲得', myAvatar: '我的大頭貼' },
  live: { remote: { title: '遙控器', question: '問題' } },
  scan: { typeCode: '請輸入代碼' },
  quizz: { moveUp: '上移', moveDown: '下移' },
  secureAccountMsg: { mailSent: '郵件已寄出' },
  imageChooser: { replace: '更換圖片' },
  createQuestion: { rightAnswer: '答案 {{number}} 正確' },
  tipsEdit: {
    newTip: '新提示',
    list: { select: '選取草稿' },
    chooseLayout: '選擇版面配置',
    recording: { switchCamera: '切換鏡頭', showCamera: '返回相機', showClip: '播放最後一個片段' },
  },
  'menu-bar': { title: '選單' },
  player: {
    play: '播放',
    replay: '重新播放',
    stop: '停止',
    mute: '靜音',
    unmute: '取消靜音',
    position: '播放位置',
    jumpBack: '倒轉 10 秒',
    jumpForward: '快轉 10 秒',
  },
};
