/*
 * Holds the Korean wording of the extra interface texts, which `EXTRAS` returns for the code `ko`.
 */
import type { ExtrasTable } from '../table';

/**
 * The counter 번 is joined to the blank, so 2 gives "2번 답이 정답"; a space between them would show.
 * `findForeignTexts` has no set of Chinese characters for `ko`, so it reports each one, and each
 * text equal to the English.
 */
export const EXTRAS_KO: ExtrasTable = {
  chooseItemPlaceholder: '항목을 선택하십시오',
  busy: '로딩 중',
  comment: { title: '토론', notSent: '아직 전송되지 않음', send: '보내기' },
  home: { hasNews: '새 소식 있음' },
  login: { showPassword: '비밀번호 표시' },
  links: { openOutside: '브라우저에서 열기' },
  progress: { notEarned: '아직 획득하지 않음', myAvatar: '나의 아바타' },
  live: { remote: { title: '리모컨', question: '질문' } },
  scan: { typeCode: '코드를 입력하십시오' },
  quizz: { moveUp: '위로 이동', moveDown: '아래로 이동' },
  secureAccountMsg: { mailSent: '이메일을 보냈습니다' },
  imageChooser: { replace: '이미지 바꾸기' },
  createQuestion: { rightAnswer: '{{number}}번 답이 정답' },
  tipsEdit: {
    newTip: '새 팁',
    list: { select: '초안 선택' },
    chooseLayout: '레이아웃 선택',
    recording: { switchCamera: '카메라 전환', showCamera: '카메라로 돌아가기', showClip: '마지막 장면 재생' },
  },
  'menu-bar': { title: '메뉴' },
  player: {
    play: '재생',
    replay: '다시 재생',
    stop: '정지',
    mute: '음소거',
    unmute: '음소거 해제',
    position: '재생 위치',
    jumpBack: '10초 뒤로',
    jumpForward: '10초 앞으로',
  },
};
