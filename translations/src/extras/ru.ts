/*
 * Holds the Russian wording of the extra interface texts, which `EXTRAS` returns for the code
 * `ru`.
 */
import type { ExtrasTable } from '../table';

/**
 * The texts write "е" where "ё" is possible, as in "Еще" and "Вперед": `findForeignTexts` reports
 * "ё" for `ru`, along with the Ukrainian "і", "ї" and "є". It also reports a Latin letter next to
 * a Cyrillic one, so "Код" typed with a Latin "o" shows up. No text may equal the English.
 */
export const EXTRAS_RU: ExtrasTable = {
  chooseItemPlaceholder: 'Выберите элемент',
  busy: 'Загрузка',
  comment: { title: 'Обсуждения', notSent: 'Еще не отправлено', send: 'Отправить' },
  home: { hasNews: 'Есть новое' },
  login: { showPassword: 'Показать пароль' },
  links: { openOutside: 'Открыть в браузере' },
  progress: { notEarned: 'Еще не получен', myAvatar: 'Мой аватар' },
  live: { remote: { title: 'Пульт', question: 'Вопрос' } },
  scan: { typeCode: 'Введите код' },
  quizz: { moveUp: 'Переместить вверх', moveDown: 'Переместить вниз' },
  secureAccountMsg: { mailSent: 'Письмо отправлено' },
  imageChooser: { replace: 'Заменить изображение' },
  createQuestion: { rightAnswer: 'Ответ {{number}} верный' },
  tipsEdit: {
    newTip: 'Новый совет',
    list: { select: 'Выбрать черновики' },
    chooseLayout: 'Выбрать макет',
    recording: {
      switchCamera: 'Переключить камеру',
      showCamera: 'Вернуться к камере',
      showClip: 'Воспроизвести последний фрагмент',
    },
  },
  'menu-bar': { title: 'Меню' },
  player: {
    play: 'Воспроизвести',
    replay: 'Повторить',
    stop: 'Остановить',
    mute: 'Выключить звук',
    unmute: 'Включить звук',
    position: 'Позиция',
    jumpBack: 'Назад на 10 секунд',
    jumpForward: 'Вперед на 10 секунд',
  },
};
