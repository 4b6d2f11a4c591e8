/*
 * Holds the Turkish wording of the extra interface texts, which `EXTRAS` returns for the code
 * `tr`.
 */
import type { ExtrasTable } from '../table';

/**
 * The full stop after the blank in `rightAnswer` makes the number an ordinal: 2 gives "2. cevap
 * doğru", the second answer. Without it the phrase would no longer say which answer is meant.
 * `findForeignTexts` expects few texts equal to the English for `tr`: 3 plus the tolerance, so the
 * fourteenth adds a warning.
 */
export const EXTRAS_TR: ExtrasTable = {
  chooseItemPlaceholder: 'Bir öğe seçin',
  busy: 'Yükleniyor',
  comment: { title: 'Tartışmalar', notSent: 'Henüz gönderilmedi', send: 'Gönder' },
  home: { hasNews: 'Yenilik var' },
  login: { showPassword: 'Parolayı göster' },
  links: { openOutside: 'Tarayıcıda aç' },
  progress: { notEarned: 'Henüz kazanılmadı', myAvatar: 'Avatarım' },
  live: { remote: { title: 'Kumanda', question: 'Soru' } },
  scan: { typeCode: 'Kodu yazın' },
  quizz: { moveUp: 'Yukarı taşı', moveDown: 'Aşağı taşı' },
  secureAccountMsg: { mailSent: 'E-posta gönderildi' },
  imageChooser: { replace: 'Görseli değiştir' },
  createQuestion: { rightAnswer: '{{number}}. cevap doğru' },
  tipsEdit: {
    newTip: 'Yeni ipucu',
    list: { select: 'Taslakları seç' },
    chooseLayout: 'Bir düzen seç',
    recording: {
      switchCamera: 'Kamerayı değiştir',
      showCamera: 'Kameraya dön',
      showClip: 'Son sekansı oynat',
    },
  },
  'menu-bar': { title: 'Menü' },
  player: {
    play: 'Oynat',
    replay: 'Yeniden oynat',
    stop: 'Durdur',
    mute: 'Sesi kapat',
    unmute: 'Sesi aç',
    position: 'Konum',
    jumpBack: '10 saniye geri',
    jumpForward: '10 saniye ileri',
  },
};
