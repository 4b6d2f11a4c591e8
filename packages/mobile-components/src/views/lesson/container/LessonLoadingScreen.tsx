/*
 * Fills the screen while a lesson's chapters are awaited, with the lesson's header above a moving
 * grid. It starts no loading itself: the containers that render it watch the store and replace it
 * once the chapters are there.
 */
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonTitleHeader } from '../../../components/lessonHeader/LessonTitleHeader';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { closeLesson } from '../../../navigation/lessonActions';

export function LessonLoadingScreen({ lessonId }: { readonly lessonId: string }) {
  const t = useTranslation();
  // Needed for the way out: the header's press closes the lesson, so the learner is not held here
  // if the chapters fail to arrive.
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  // Looked up by id, because this screen is drawn outside LessonPlayContext and cannot use the
  // hooks that read from it.
  const lesson = useAppSelector((state) => getLessonFromId(state, lessonId));
  return (
    <>
      <LessonTitleHeader lesson={lesson} onPress={() => dispatch(closeLesson())} />
      <View style={styles.middle}>
        <CubeGrid size={50} color={mainColor} />
        <Text style={styles.text}>{t('global-user:loading')}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { marginTop: 24, fontSize: 15, color: TEXT_COLOR, textTransform: 'capitalize' },
});
