import { finishLmsSession } from '@meridane/core/activity/lmsReport';
import { isLargeScreen } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface TitleBarProps {
  readonly title?: string;
  /** Only large screens have room for it. */
  readonly subtitle?: string;
  /** The way out of the page. */
  readonly button: ReactNode;
  /** For a button with a text. */
  readonly isButtonWide?: boolean;
}

/** The bar above a track, or above a list of tracks. */
export function TitleBar({ title, subtitle, button, isButtonWide = false }: TitleBarProps) {
  const isLarge = useAppSelector(isLargeScreen);
  return (
    <HeaderBar style={isLarge && styles.largeBar}>
      <View style={isButtonWide ? styles.wideSide : styles.side}>{button}</View>
      <View style={styles.texts}>
        <Text
          accessibilityRole={title ? 'header' : undefined}
          numberOfLines={isLarge && subtitle ? 1 : 2}
          style={[styles.title, isLarge && styles.largeTitle]}
        >
          {title}
        </Text>
        {isLarge && !!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      </View>
      <View style={isButtonWide && isLarge ? styles.wideSide : styles.side} />
    </HeaderBar>
  );
}

interface TrackHeaderProps {
  readonly group: TrackRecord;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly availableLessons: readonly JoinedLesson[];
  /** Leaves no way out. */
  readonly disableNavigation?: boolean;
}

export function TrackHeader({
  group,
  design,
  availableLessons,
  disableNavigation = false,
}: TrackHeaderProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const isEmbedded = useAppSelector(({ appContext }) => appContext.integrationType === 'sco-track');
  const count = availableLessons.length;
  return (
    <TitleBar
      title={group.title}
      subtitle={count > 0 ? `${count} ${t('global-user:track.availableCapsule', { count })}` : undefined}
      isButtonWide={isEmbedded}
      button={
        isEmbedded ? (
          <ActionButton
            text={t('global-user:terminate')}
            bgColor={design.mainColor}
            textColor={design.mainColorText}
            onPress={() => dispatch(finishLmsSession())}
          />
        ) : (
          !disableNavigation && <CloseButton design={design} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  largeBar: { height: 70 },
  side: { width: 60, alignItems: 'center' },
  wideSide: { width: 130, paddingHorizontal: 8 },
  texts: { flex: 1, alignItems: 'center' },
  title: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  largeTitle: { fontSize: 20 },
  subtitle: { marginTop: 2, fontSize: 13, fontWeight: 'bold', color: MUTED_TEXT_COLOR },
});
