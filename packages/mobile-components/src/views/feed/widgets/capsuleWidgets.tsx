import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { getLessonFromActions } from '@meridane/core/timeline/entries';
import { getRecommendedLessons } from '@meridane/core/timeline/feedSelectors';
import { getEnabledTrackTitle } from '@meridane/core/tracks/selectors';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../../components/state/hooks';
import { LessonCardItem } from './LessonCardItem';
import { LessonLineItem } from './LessonLineItem';
import { type FeedWidgetProps, WidgetCard } from './WidgetCard';

export function CapsulePublishedWidget(props: FeedWidgetProps) {
  const published = getLessonFromActions(props.actions);
  // The action's own copy knows nothing of the learner's progress.
  const lesson = useAppSelector((state) => getLessonFromId(state, published?._id)) ?? published;
  const trackTitle = useAppSelector((state) => lesson && getEnabledTrackTitle(state, lesson));
  const activity = useAppSelector((state) => getLessonActivity(getLessonsActivities(state), lesson?._id));
  if (!lesson) return null;
  return (
    <WidgetCard {...props} heading="activity-capsule-published">
      <LessonLineItem
        lesson={lesson}
        lessonActivity={activity}
        trackTitle={trackTitle}
        mainColor={props.design.mainColor}
        style={props.isLarge && styles.centred}
      />
    </WidgetCard>
  );
}

/** Its actions only give it a place in the feed: the device chooses the lessons. */
export function RecommendedCapsulesWidget(props: FeedWidgetProps) {
  const lessons = useAppSelector(getRecommendedLessons, shallowEqual);
  const activities = useAppSelector(getLessonsActivities);
  if (lessons.length === 0) return null;
  return (
    <WidgetCard {...props} heading="auto-recommanded-capsules" hidesDate>
      <View style={[styles.cards, styles.centred]}>
        {lessons.map((lesson) => (
          <LessonCardItem
            key={lesson._id}
            lesson={lesson}
            lessonActivity={getLessonActivity(activities, lesson._id)}
            mainColor={props.design.mainColor}
          />
        ))}
      </View>
    </WidgetCard>
  );
}

const styles = StyleSheet.create({
  centred: { width: '100%', maxWidth: 650, alignSelf: 'center' },
  cards: { flexDirection: 'row', justifyContent: 'space-evenly', paddingBottom: 4 },
});
