/*
 * Holds the extra interface texts in simplified characters, for the code `zh`.
 */
import type { ExtrasTable } from '../table';

/**
 * Punctuation must be full-width, as for Japanese. The spaces around `{{number}}` are part of the
 * text: 2 gives "答案 2 正确". Converting these texts to traditional characters does not give the
 * other two tables, whose wording differs too.
 */
export const EXTRAS_ZH: ExtrasTable = {
  chooseItemPlaceholder: '请选择一项',
  busy: '正在加载',
  comment: { title: '讨论', notSent: '尚未发送', send: '发送' },
  home: { hasNews: '有新内容' },
  login: { showPassword: '显示密码' },
  links: { openOutside: '在浏览器中打开' },
  progress: { notEarned: '尚未获得', myAvatar: '我的头像' },
  live: { remote: { title: '遥控器', question: '问题' } },
  scan: { typeCode: '请输入代码' },
  quizz: { moveUp: '上移', moveDown: '下移' },
  secureAccountMsg: { mailSent: '邮件已发送' },
  imageChooser: { replace: '更换图片' },
  createQuestion: { rightAnswer: '答案 {{number}} 正确' },
  tipsEdit: {
    newTip: '新提示',
    list: { select: '选择草稿' },
    chooseLayout: '选择布局',
    recording: { switchCamera: '切换摄像头', showCamera: '返回摄像头', showClip: '播放最后一个片段' },
  },
  'menu-bar': { title: '菜单' },
  player: {
    play: '播放',
    replay: '重播',
    stop: '停止',
    mute: '静音',
    unmute: '取消静音',
    position: '播放位置',
    jumpBack: '后退 10 秒',
    jumpForward: '前进 10 秒',
  },
};
