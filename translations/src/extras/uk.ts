/*
 * Holds the Ukrainian wording of the extra interface texts, which `EXTRAS` returns for the code
 * `uk`.
 */
import type { ExtrasTable } from '../table';

/**
 * Ukrainian and Russian share an alphabet in `findForeignTexts`, so only the letters "ы", "э", "ъ"
 * and "ё" give away a Russian text here. A word without them, such as "Меню" or "Пульт", passes in
 * both tables. A Latin "i" typed inside a Cyrillic word is reported as mixed, although it looks
 * like "і".
 */
export const EXTRAS_UK: ExtrasTable = {
  chooseItemPlaceholder: 'Виберіть елемент',
  busy: 'Завантаження',
  comment: { title: 'Обговорення', notSent: 'Ще не надіслано', send: 'Надіслати' },
  home: { hasNews: 'Є нове' },
  login: { showPassword: 'Показати пароль' },
  links: { openOutside: 'Відкрити в браузері' },
  progress: { notEarned: 'Ще не отримано', myAvatar: 'Мій аватар' },
  live: { remote: { title: 'Пульт', question: 'Запитання' } },
  scan: { typeCode: 'Введіть код' },
  quizz: { moveUp: 'Перемістити вгору', moveDown: 'Перемістити вниз' },
  secureAccountMsg: { mailSent: 'Лист надіслано' },
  imageChooser: { replace: 'Замінити зображення' },
  createQuestion: { rightAnswer: 'Відповідь {{number}} правильна' },
  tipsEdit: {
    newTip: 'Нова порада',
    list: { select: 'Вибрати чернетки' },
    chooseLayout: 'Вибрати макет',
    recording: {
      switchCamera: 'Перемкнути камеру',
      showCamera: 'Повернутися до камери',
      showClip: 'Відтворити останній фрагмент',
    },
  },
  'menu-bar': { title: 'Меню' },
  player: {
    play: 'Відтворити',
    replay: 'Повторити',
    stop: 'Зупинити',
    mute: 'Вимкнути звук',
    unmute: 'Увімкнути звук',
    position: 'Позиція',
    jumpBack: 'Назад на 10 секунд',
    jumpForward: 'Уперед на 10 секунд',
  },
};
