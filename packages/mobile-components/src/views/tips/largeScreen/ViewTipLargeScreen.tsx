/*
 * Lays out the tablet viewer as a side panel and a column over a blurred cover. `pageIndex`
 * selects which page is mounted in the column, and the panel, the next buttons and the end of the
 * video lead to another one. Leaving a page unmounts it, so its local state is gone on return and
 * nothing has to be told that it went out of view.
 */
import { getTipCoverImageUrl, getTipQuestion } from '@meridane/core/tips/display';
import { CONTENT_PAGE, getFinishPage, QUESTION_PAGE } from '@meridane/core/tips/viewing';
import { Picture } from '@meridane/platform/picture';
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { BackTitleHeader } from '../../../components/headers/BackTitleHeader';
import { CLIPPED } from '../../../components/layout/clipped';
import { tipCover } from '../../../components/tips/tipCover';
import type { LayoutProps } from '../viewer/layoutProps';
import { useAdvance } from '../viewer/useAdvance';
import { ViewTipFinishPage } from '../viewer/ViewTipFinishPage';
import { ViewTipQuestionPage } from '../viewer/ViewTipQuestionPage';
import { ViewTipSidePanel } from './ViewTipSidePanel';
import { ViewTipVideoPanel } from './ViewTipVideoPanel';

/** The viewer on a tablet: a panel that lists the pages, beside the only one that is drawn. */
export function ViewTipLargeScreen(props: LayoutProps) {
  const { design, tip, record, tipsUserMetrics, pageIndex, initialIndex, changePage, onMoodPress } = props;
  const onVideoEnd = useAdvance(props);
  // Without a question, index 1 belongs to the finish page. The question branch below therefore
  // tests `question` as well as the index.
  const question = getTipQuestion(tip);
  // Pages are numbered without gaps, so one step is right in both cases: 0, 1, 2 with a question,
  // and 0, 1 without, where the content leads straight to the finish.
  const onNext = () => changePage(pageIndex + 1);
  // The finish page gets a constant `isVisible`, as it is mounted only while shown. `autoplay`
  // depends on the initial page alone, so a viewer opened on the content asks for it again
  // whenever that page is mounted anew.
  return (
    <View style={styles.page}>
      <BackTitleHeader title="" />
      <View style={styles.row}>
        <BlurredBackgroundImage
          imageUrl={getTipCoverImageUrl(tip)}
          blurRadius={16}
          style={styles.background}
        />
        <View style={styles.left}>
          <ViewTipSidePanel {...{ tip, design, pageIndex, changePage }} hasQuestion={!!question} />
        </View>
        <View style={styles.right}>
          <View style={styles.column}>
            {pageIndex === CONTENT_PAGE && (
              <ViewTipVideoPanel
                {...{ tip, design, onVideoEnd, onNext }}
                autoplay={initialIndex === CONTENT_PAGE}
              />
            )}
            {question && pageIndex === QUESTION_PAGE && (
              <ViewTipQuestionPage
                key={question._id}
                {...{ question, record, design, onNext }}
                onValidateAnswer={props.onValidateQuestionAnswer}
              />
            )}
            {pageIndex === getFinishPage(tip) && (
              <ViewTipFinishPage
                {...{ tip, design, tipsUserMetrics, onMoodPress }}
                isVisible
                onTerminatePress={props.onClose}
                style={styles.transparent}
              />
            )}
          </View>
        </View>
      </View>
    </View>
  );
}

interface BlurredBackgroundImageProps {
  readonly imageUrl: string | null;
  readonly blurRadius: number;
  readonly style: StyleProp<ImageStyle>;
}

/**
 * Draws nothing when `tipCover` yields no address, and the plain colour of the row shows instead.
 */
function BlurredBackgroundImage({ imageUrl, ...picture }: BlurredBackgroundImageProps) {
  const { url } = tipCover(imageUrl);
  return !!url && <Picture {...picture} source={url} />;
}

/**
 * In a row 1200 wide the left part takes about 400 and the right 800. The column stops at 640 and
 * is centred, which leaves 80 of the blurred picture on either side. Scaling by 1.1 pushes a
 * picture of 1200 out by 60 at each end.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flex: 1, flexDirection: 'row', backgroundColor: EMPTY_COLOR, ...CLIPPED },
  // Larger than the row, so that its blurred edges fall outside.
  background: { ...StyleSheet.absoluteFill, transform: [{ scale: 1.1 }] },
  left: { width: '33.33%', alignItems: 'center', padding: 20 },
  right: { flex: 1, alignItems: 'center' },
  column: { flex: 1, width: '100%', maxWidth: 640, backgroundColor: 'white' },
  transparent: { backgroundColor: 'transparent' },
});
