/*
 * Assembles the pages of a tip, which are content, a question if there is one, and the finish, and
 * puts them in the cube under a header. `pageIndex` comes from the props and drives both; header
 * and swipes ask for another page through the same `changePage`. Since the pages are mounted
 * together, content and finish are told through `isVisible` whether they are the one in front.
 */
import { getTipQuestion } from '@meridane/core/tips/display';
import { CONTENT_PAGE, getFinishPage } from '@meridane/core/tips/viewing';
import { StyleSheet, View } from 'react-native';
import { useGround } from '../../../components/device/ground';
import type { LayoutProps } from '../viewer/layoutProps';
import { DARK_GROUND } from '../viewer/look';
import { useAdvance } from '../viewer/useAdvance';
import { ViewTipFinishPage } from '../viewer/ViewTipFinishPage';
import { ViewTipQuestionPage } from '../viewer/ViewTipQuestionPage';
import { CubeNavigator } from './CubeNavigator';
import { ViewTipContentPage } from './ViewTipContentPage';
import { ViewTipHeader } from './ViewTipHeader';

/** The viewer on a phone: dark, whatever the organisation's colours. */
export function ViewTipCube(props: LayoutProps) {
  const { tip, record, tipsUserMetrics, pageIndex, initialIndex, changePage, onClose, onMoodPress } = props;
  // A copy with two colours replaced: the other design fields carry over, and the object in the
  // props is left as it was.
  const design = { ...props.design, mainColor: DARK_GROUND, mainColorText: 'white' };
  const onVideoEnd = useAdvance(props);
  useGround({ top: DARK_GROUND, bottom: DARK_GROUND });
  const question = getTipQuestion(tip);
  // Must equal the position of the finish in `pages` below: 2 with a question, 1 without. The
  // header gets one more as its count, 3 or 2.
  const finishPage = getFinishPage(tip);

  const content = (
    <ViewTipContentPage
      key="content"
      {...{ tip, design, onVideoEnd }}
      // A tablet that is turned on a later page makes this layout anew.
      autoplay={initialIndex === CONTENT_PAGE && pageIndex === CONTENT_PAGE}
      isVisible={pageIndex === CONTENT_PAGE}
    />
  );
  // Stays falsy without a question, which is what the choice of `pages` tests. The id in the key
  // gives a different question a fresh page instead of the state of the last one.
  const asking = question && (
    <ViewTipQuestionPage
      key={`question ${question._id}`}
      {...{ question, record, design }}
      onValidateAnswer={props.onValidateQuestionAnswer}
      onNext={() => changePage(finishPage)}
    />
  );
  const finish = (
    <ViewTipFinishPage
      key="finish"
      {...{ tip, design, tipsUserMetrics, onMoodPress }}
      isVisible={pageIndex === finishPage}
      onTerminatePress={onClose}
    />
  );
  return (
    <View style={styles.page}>
      <ViewTipHeader
        actualIndex={pageIndex}
        nbrOfElements={finishPage + 1}
        onPrev={changePage}
        onNext={changePage}
        onClosePress={onClose}
      />
      <CubeNavigator
        pages={asking ? [content, asking, finish] : [content, finish]}
        index={pageIndex}
        onSwipe={changePage}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: DARK_GROUND } });
