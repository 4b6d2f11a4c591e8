import type { ManagedUser } from '@meridane/core/team/records';
import { getUserName } from '@meridane/core/users/names';
import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { useDesign } from '../../../components/design/useDesign';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonsIcon } from '../../../components/icons/icons';
import { Text } from '../../../components/text/Text';
import { CompletionRateIcon, formatRate } from '../shared/figures';
import { UserImage } from '../shared/UserImage';
import { FIGURE_ICON, Figure } from './Figure';

export function ManagedUserSummary({ managedUser }: { readonly managedUser: ManagedUser }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <ElevatedCard testID="team.user" elevation={3} style={styles.card}>
      <UserImage user={managedUser} size={100} />
      <View style={styles.about}>
        <Text numberOfLines={2} style={styles.name}>
          {personName(t, getUserName(managedUser))}
        </Text>
        <View style={styles.figures}>
          <Figure
            icon={<LessonsIcon fill={mainColor} style={FIGURE_ICON} />}
            value={managedUser.nbCompletedLessons ?? 0}
            label="completedLessons"
          />
          <Figure
            icon={<CompletionRateIcon fill={mainColor} style={FIGURE_ICON} />}
            value={formatRate(managedUser.completedRate)}
            label="completionRate"
          />
        </View>
      </View>
    </ElevatedCard>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 10 },
  // Where long labels would have less room than this, they go below the picture.
  about: { flex: 1, minWidth: 176, gap: 10 },
  name: { fontSize: 17, fontWeight: '600', textAlign: 'center' },
  figures: { flexDirection: 'row' },
});
