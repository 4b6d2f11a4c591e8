import { formatFromNow } from '@meridane/core/i18n/dates';
import type { ManagedUser } from '@meridane/core/team/records';
import { getUserName } from '@meridane/core/users/names';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonsIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToTeamUserStats } from '../../../navigation/actions';
import { UserImage } from '../shared/UserImage';

export const ROW_HEIGHT = 66;
export const LINE_COLOR = '#F7F7F7';
const CIRCLE = 45;

interface TeamUserRowProps {
  readonly managedUser: ManagedUser;
  readonly selectedGroupId: string;
  readonly index: number;
  /** Shows the place instead of the picture. */
  readonly ranked?: boolean;
  /** Shows the last connection instead of the completed capsules. */
  readonly dated?: boolean;
}

export const TeamUserRow = memo(function TeamUserRow({
  managedUser,
  selectedGroupId,
  index,
  ranked,
  dated,
}: TeamUserRowProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  return (
    <OpacityTouchable
      onPress={() => dispatch(goToTeamUserStats(selectedGroupId, managedUser._userId))}
      style={styles.row}
    >
      {ranked ? (
        <View style={[styles.circle, { borderColor: mainColor }]}>
          <Text style={[styles.place, { color: mainColor }]}>{`#${index + 1}`}</Text>
        </View>
      ) : (
        <UserImage user={managedUser} size={CIRCLE} />
      )}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {personName(t, getUserName(managedUser))}
        </Text>
        <View style={styles.detail}>
          {!dated && <LessonsIcon fill={mainColor} style={styles.icon} />}
          <Detail user={managedUser} dated={dated} color={mainColor} />
        </View>
      </View>
    </OpacityTouchable>
  );
});

interface DetailProps {
  readonly user: ManagedUser;
  readonly dated?: boolean;
  readonly color: string;
}

function Detail({ user: { nbCompletedLessons, lastConnexionDate }, dated, color }: DetailProps) {
  const t = useTranslation();
  const lastCame = lastConnexionDate ? formatFromNow(lastConnexionDate) : '';
  const plain = [styles.small, { color }];
  const bold = (text: string | number) => <Text style={[plain, styles.bold]}>{text}</Text>;
  return (
    <Text numberOfLines={1} style={plain}>
      {!dated && (
        <>
          {bold(nbCompletedLessons ?? 0)} {t('global-user:team.users.completedLessons')}
        </>
      )}
      {dated && !!lastCame && (
        <>
          {t('global-user:team.users.lastConnexion')} {bold(lastCame)}
        </>
      )}
      {dated && !lastConnexionDate && t('global-user:team.users.neverConnected')}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    borderBottomWidth: 1,
    borderBottomColor: LINE_COLOR,
    backgroundColor: 'white',
  },
  circle: { ...round(CIRCLE), borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  place: { fontSize: 16, fontWeight: 'bold' },
  texts: { flex: 1, gap: 3 },
  name: { fontSize: 15, color: 'black' },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 15, height: 15 },
  small: { flexShrink: 1, fontSize: 13 },
  bold: { fontWeight: 'bold' },
});
