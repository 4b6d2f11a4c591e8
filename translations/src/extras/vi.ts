/*
 * Holds the Vietnamese wording of the extra interface texts, which `EXTRAS` returns for the code
 * `vi`.
 */
import type { ExtrasTable } from '../table';

/**
 * Accented letters have to be single composed characters. Some keyboards and editors store a
 * letter and its accent separately; this looks the same, but `findForeignTexts` reports any
 * combining mark for `vi`, and a search or comparison would miss the text. Normalizing pasted text
 * to NFC composes them.
 */
export const EXTRAS_VI: ExtrasTable = {
  chooseItemPlaceholder: 'Hãy chọn một mục',
  busy: 'Đang tải',
  comment: { title: 'Thảo luận', notSent: 'Chưa gửi', send: 'Gửi' },
  home: { hasNews: 'Có nội dung mới' },
  login: { showPassword: 'Hiện mật khẩu' },
  links: { openOutside: 'Mở trong trình duyệt' },
  progress: { notEarned: 'Chưa đạt được', myAvatar: 'Hình đại diện của tôi' },
  live: { remote: { title: 'Điều khiển từ xa', question: 'Câu hỏi' } },
  scan: { typeCode: 'Hãy nhập mã' },
  quizz: { moveUp: 'Chuyển lên', moveDown: 'Chuyển xuống' },
  secureAccountMsg: { mailSent: 'Email đã được gửi' },
  imageChooser: { replace: 'Thay hình ảnh' },
  createQuestion: { rightAnswer: 'Câu trả lời {{number}} là đúng' },
  tipsEdit: {
    newTip: 'Lời khuyên mới',
    list: { select: 'Chọn bản nháp' },
    chooseLayout: 'Chọn bố cục',
    recording: {
      switchCamera: 'Đổi máy ảnh',
      showCamera: 'Quay lại máy ảnh',
      showClip: 'Phát đoạn cuối cùng',
    },
  },
  'menu-bar': { title: 'Trình đơn' },
  player: {
    play: 'Phát',
    replay: 'Phát lại',
    stop: 'Dừng',
    mute: 'Tắt tiếng',
    unmute: 'Bật tiếng',
    position: 'Vị trí',
    jumpBack: 'Lùi 10 giây',
    jumpForward: 'Tiến 10 giây',
  },
};
