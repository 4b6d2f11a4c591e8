import type { Design } from '@meridane/core/design/records';
import { canUserChangeProfileAlias, canUserChangeProfilePicture } from '@meridane/core/design/switches';
import { getMissingHistoryStatus } from '@meridane/core/lessons/missing';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { userNextAvatar } from '@meridane/core/users/avatarSelectors';
import { getAvatarProgress } from '@meridane/core/users/avatars';
import { getUserDisplayName } from '@meridane/core/users/names';
import { StyleSheet, View } from 'react-native';
import { LevelInRing } from '../../../components/avatars/LevelInRing';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { EditIcon } from '../../../components/icons/icons';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { useWindowWidth } from '../../../components/layout/useWindowWidth';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface SummaryProps {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly userPoints: number;
  readonly avatar: AvatarRecord | undefined;
  readonly lessonAchievedNumber: number;
}

/** The ring grows with the window up to this width. */
const WIDEST = 600;

/** On a phone on its side the name and the figures stay in view. */
const LOW_RING = 130;

/** Where an organisation has no levels, the app's drawing for an unknown one fills the ring. */
const NO_LEVEL: AvatarRecord = { _id: '', points: 0 };

export function Summary({ design, userPoints, avatar, lessonAchievedNumber }: SummaryProps) {
  const t = useTranslation();
  const nextAvatar = useAppSelector(userNextAvatar);
  const width = Math.min(useWindowWidth() || WIDEST, WIDEST);
  const mayEdit = useAppSelector(
    (state) => canUserChangeProfilePicture(state) || canUserChangeProfileAlias(state),
  );
  const isLow = useLowScreen();
  const history = useAppSelector(getMissingHistoryStatus);
  const isUnknown = lessonAchievedNumber === 0 && (history === 'loading' || history === 'loading-error');
  const color = design.mainColor;
  // The singular also stands for 0, in every language.
  const form = (count: number) => (count > 1 ? '_plural' : '');
  return (
    <View style={styles.column}>
      <LevelInRing
        avatar={avatar ?? NO_LEVEL}
        size={isLow ? LOW_RING : width / 2.25}
        thickness={5}
        progress={getAvatarProgress(userPoints, avatar, nextAvatar)}
        color={color}
        isAnimated={false}
      />
      {mayEdit && <EditProfileButton design={design} />}
      <View style={styles.figures}>
        <Figure
          value={userPoints}
          label={t(`global-user:lesson.pointCount${form(userPoints)}`)}
          color={color}
        />
        {!isUnknown && (
          <>
            <View style={[styles.line, { backgroundColor: color }]} />
            <Figure
              value={lessonAchievedNumber}
              label={t(`global-user:menu-bar.avatar.achievedLesson${form(lessonAchievedNumber)}`)}
              color={color}
            />
          </>
        )}
      </View>
      {isUnknown && <UnlessFailed status={history} request={fetchAll} />}
    </View>
  );
}

interface FigureProps {
  readonly value: number;
  readonly label: string;
  readonly color: string;
}

const Figure = ({ value, label, color }: FigureProps) => (
  <View accessible testID="progression.figure" style={styles.figure}>
    <Text style={styles.large}>{value}</Text>
    <Text style={[styles.label, { color }]}>{label}</Text>
  </View>
);

function EditProfileButton({ design }: Pick<SummaryProps, 'design'>) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const name = useAppSelector(({ userProfile }) => getUserDisplayName(userProfile));
  const onClose = () => dispatch(hidePortal(PORTALS.EDIT_PROFILE_MODAL));
  return (
    <View style={styles.person}>
      {!!name && <Text style={[styles.large, { color: design.mainColor }]}>{name}</Text>}
      <ActionButton
        Icon={EditIcon}
        iconStyle={styles.icon}
        text={t('global-user:editProfile')}
        textColor={design.mainColorText}
        bgColor={design.mainColor}
        onPress={() => dispatch(showPortal(PORTALS.EDIT_PROFILE_MODAL, { onClose }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 18 },
  person: { alignItems: 'center', gap: 10, paddingHorizontal: 16 },
  icon: { width: 18, height: 18 },
  // Half a phone is too narrow for the long words of some languages.
  figures: { width: '50%', minWidth: 250, flexDirection: 'row' },
  figure: { flex: 1, paddingHorizontal: 8 },
  line: { width: 2 },
  large: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  label: { fontSize: 14, textAlign: 'center' },
});
