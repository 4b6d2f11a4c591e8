import { saysTheSame } from '@meridane/core/common/merge';
import { logout } from '@meridane/core/session/actionsLogout';
import { stay, stopWaiting } from '@meridane/core/session/leaving';
import type { Loss } from '@meridane/core/sync/queue';
import { getLosses } from '@meridane/core/sync/queues';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LogoutButton } from '../../components/buttons/LogoutButton';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ReadingScroller } from '../../components/layout/ReadingScroller';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { CardButton, CardText } from '../../components/modals/cardParts';
import type { MovingModal } from '../../components/modals/useModalMoves';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';

const KINDS = {
  lesson: 'global-user:lessonStart.standard.tabs.capsule',
  tip: 'global-user:menu-bar.header.tips',
  battle: 'global-user:lesson.battle.battle',
  discussion: 'global-user:comment.title',
  suggestion: 'global-user:header.suggestContent',
  revision: 'global-user:memorize.title',
  profile: 'global-user:profile.title',
} as const satisfies Record<Loss['kind'], string>;

function LossRow({ kind, title }: Loss) {
  const t = useTranslation();
  return (
    <View style={styles.row}>
      {!!title && <Text style={styles.kind}>{t(KINDS[kind])}</Text>}
      <Text numberOfLines={2} style={styles.title}>
        {title || t(KINDS[kind])}
      </Text>
    </View>
  );
}

/** What a logout waits for; then what it would cost. */
export function LeavingModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const cardMoves = useCardMoves();
  const [isAnswered, setAnswered] = useState(false);
  // An answer counts from the touch on, although the card takes its time to go.
  const moves: MovingModal = {
    ...cardMoves,
    close: (callback) => {
      setAnswered(true);
      dispatch(stopWaiting());
      cardMoves.close(callback);
    },
  };
  const isAsking = useAppSelector(({ appContextNatif }) => appContextNatif.leaving === 'asking');
  const losses = useAppSelector(getLosses, saysTheSame);
  const isAllSent = isAsking && !isAnswered && losses.length === 0;
  useEffect(() => {
    // A better network has answered the question.
    if (isAllSent) dispatch(logout());
  }, [dispatch, isAllSent]);

  const text = t(isAsking ? 'global-user:logout.losses' : 'global-user:logout.sending');
  const remain = () => dispatch(stay());
  return (
    <CardModal label={text} moves={moves} onDismiss={remain}>
      <View style={styles.content}>
        {!isAsking && <ActivityIndicator size="large" color={MUTED_TEXT_COLOR} />}
        <CardText isBold={isAsking}>{text}</CardText>
        {isAsking && (
          <ReadingScroller style={styles.list}>
            {losses.map((loss) => (
              <LossRow key={`${loss.kind} ${loss.id}`} {...loss} />
            ))}
          </ReadingScroller>
        )}
        <CardButton text={t('global-user:logout.stay')} onPress={() => moves.close(remain)} />
        {isAsking && (
          <LogoutButton btnStyle={styles.logout} onPress={() => moves.close(() => dispatch(logout()))} />
        )}
      </View>
    </CardModal>
  );
}

const styles = StyleSheet.create({
  content: { flexShrink: 1, alignItems: 'center', gap: 14, paddingHorizontal: 24, paddingVertical: 28 },
  list: { flexGrow: 0, alignSelf: 'stretch' },
  logout: { minWidth: 200, height: 40 },
  row: { paddingVertical: 6 },
  kind: { fontSize: 12, color: MUTED_TEXT_COLOR },
  title: { fontSize: 15, lineHeight: 21, color: TEXT_COLOR },
});
