/*
 * Gives the Arabic wording of the extras, which check.test.ts compares with the English extras key
 * by key.
 */
import type { ExtrasTable } from '../table';

/**
 * Direct requests address the reader in the plural, as in chooseItemPlaceholder and scan.typeCode.
 * The placeholder {{number}} has to stay as it is, in Latin letters within the Arabic text:
 * without it, findFaults reports placeholders "" in place of "number".
 */
export const EXTRAS_AR: ExtrasTable = {
  chooseItemPlaceholder: 'اختاروا عنصرًا',
  busy: 'جارٍ التحميل',
  comment: { title: 'المناقشات', notSent: 'لم يُرسل بعد', send: 'إرسال' },
  home: { hasNews: 'يوجد جديد' },
  login: { showPassword: 'إظهار كلمة المرور' },
  links: { openOutside: 'فتح في المتصفّح' },
  progress: { notEarned: 'لم يُكتسب بعد', myAvatar: 'صورتي الرمزية' },
  live: { remote: { title: 'جهاز التحكّم', question: 'السؤال' } },
  scan: { typeCode: 'اكتبوا الرمز' },
  quizz: { moveUp: 'نقل إلى الأعلى', moveDown: 'نقل إلى الأسفل' },
  secureAccountMsg: { mailSent: 'تمّ إرسال الرسالة' },
  imageChooser: { replace: 'استبدال الصورة' },
  createQuestion: { rightAnswer: 'الإجابة {{number}} صحيحة' },
  tipsEdit: {
    newTip: 'نصيحة جديدة',
    list: { select: 'تحديد المسودّات' },
    chooseLayout: 'اختيار التصميم',
    recording: {
      switchCamera: 'تبديل الكاميرا',
      showCamera: 'العودة إلى الكاميرا',
      showClip: 'تشغيل المقطع الأخير',
    },
  },
  'menu-bar': { title: 'القائمة' },
  player: {
    play: 'تشغيل',
    replay: 'إعادة التشغيل',
    stop: 'إيقاف',
    mute: 'كتم الصوت',
    unmute: 'تشغيل الصوت',
    position: 'الموضع',
    jumpBack: 'رجوع 10 ثوانٍ',
    jumpForward: 'تقديم 10 ثوانٍ',
  },
};
