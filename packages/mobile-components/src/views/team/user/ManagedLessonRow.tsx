import type { LessonStats } from '@meridane/core/team/records';
import CircleDashed from 'lucide-react-native/icons/circle-dashed';
import CircleEllipsis from 'lucide-react-native/icons/circle-ellipsis';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { colors, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CrossIcon } from '../../../components/icons/CrossIcon';
import { CheckIcon } from '../../../components/icons/icons';
import { lineIcon } from '../../../components/icons/lineIcon';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';
import { formatRate, SuccessRateIcon } from '../shared/figures';

const InProgressIcon = lineIcon(CircleEllipsis, 1.25);
const NotStartedIcon = lineIcon(CircleDashed, 1.25);

/** How a managed user has done in one capsule. */
export function ManagedLessonRow({ item }: { readonly item: LessonStats }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const { title, started, completed, succeeded, maxSuccessRate } = item;
  const isOngoing = !!started && !completed;
  return (
    <View accessible testID="team.lesson" style={styles.row}>
      <LessonPicture lesson={item} fallsBack style={styles.picture} />
      <View style={styles.texts}>
        <ClampedText numberOfLines={2} lineHeight={15} style={styles.title}>
          {title}
        </ClampedText>
        {isOngoing ? (
          <Text style={styles.small}>{t('global-user:team.ongoingLesson')}</Text>
        ) : (
          <View style={styles.rate}>
            <SuccessRateIcon fill={mainColor} style={styles.rateIcon} />
            {typeof maxSuccessRate === 'number' ? (
              <Text numberOfLines={1} style={styles.small}>
                <Text style={[styles.small, styles.bold]}>{formatRate(maxSuccessRate)}</Text>{' '}
                {t('global-user:team.users.successRate')}
              </Text>
            ) : (
              <Text style={styles.small}>{' - '}</Text>
            )}
          </View>
        )}
      </View>
      {isOngoing && <InProgressIcon fill="black" style={styles.mark} />}
      {!!succeeded && !!started && (
        <View testID="team.lesson.succeeded" style={[styles.mark, { backgroundColor: colors.positive }]}>
          <CheckIcon fill="white" style={styles.sign} />
        </View>
      )}
      {!!completed && !succeeded && (
        <View testID="team.lesson.failed" style={[styles.mark, { backgroundColor: colors.danger }]}>
          <CrossIcon fill="white" thickness={2} style={styles.sign} />
        </View>
      )}
      {!started && <NotStartedIcon fill="black" style={styles.mark} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 60, paddingHorizontal: 8, flexDirection: 'row', alignItems: 'center' },
  picture: { width: 46, height: 46, marginRight: 16, borderRadius: 7, backgroundColor: '#F6F6F6' },
  texts: { flex: 1, marginRight: 8, gap: 3 },
  title: { fontSize: 13, fontWeight: 'bold', color: TEXT_COLOR },
  rate: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  rateIcon: { width: 15, height: 15 },
  small: { flexShrink: 1, fontSize: 12 },
  bold: { fontWeight: 'bold' },
  mark: { ...round(30), alignItems: 'center', justifyContent: 'center' },
  sign: { width: 20, height: 20 },
});
