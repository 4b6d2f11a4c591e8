import { selectChoices } from '@meridane/core/quizzes/question';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../design/colors';
import { Text } from '../../text/Text';
import { FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { FeedbackProps } from '../questionType';

export const OrderFeedback = (props: FeedbackProps) => (
  <FeedbackCard {...props}>
    <FeedbackBody {...props} correction="global-user:lesson.chapter.quizz.order.badAnswerText">
      <View style={styles.list}>
        {selectChoices(props.question).map(({ value, name }, position) => (
          <View key={value} accessible style={styles.line}>
            <View style={[styles.disc, { backgroundColor: props.design.mainColor }]}>
              <Text style={[styles.number, { color: props.design.mainColorText }]}>{position + 1}</Text>
            </View>
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </FeedbackBody>
  </FeedbackCard>
);

const styles = StyleSheet.create({
  list: { alignSelf: 'center', maxWidth: '100%', gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  disc: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 12, fontWeight: 'bold' },
  name: { flexShrink: 1, fontSize: 15, color: TEXT_COLOR },
});
