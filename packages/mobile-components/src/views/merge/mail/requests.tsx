/*
 * Holds what the merge modal and the banner share: the requests to check a merge or resend its
 * mail, and the parts that report on them. useValidation turns a request into two values, busy and
 * checksInVain. BusyLayer shows the first and StillWaiting the second, each with a variant for the
 * dark banner.
 */
import type { Thunk } from '@meridane/core/state/store';
import { checkMergeStatusAndFetchData, sendMergeEmailAndUpdateData } from '@meridane/core/users/merge';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { colors, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useRequest } from '../../../components/state/useRequest';

/** Of the buttons that move a merge on. */
export const MERGE_GREEN = '#18AB27';

type Busy = 'check-validation' | 'send-email';

/** What a user can do while the mail's link waits: one thing at a time, and again after a failure. */
export function useValidation(mergeTokenId: string | null) {
  const { send, isRunning } = useRequest();
  // Outlives its request, so it means something only while isRunning is true; busy joins the two.
  const [last, setLast] = useState<Busy>('check-validation');
  const [checksInVain, setChecksInVain] = useState(0);
  const start = (kind: Busy, request: Thunk<Observable<unknown>>) => {
    setLast(kind);
    // Only a strict false counts as a vain check, so an answer without a value leaves the number
    // alone. The updater form adds to the latest count even if the answer arrives several renders
    // later.
    send(request, { next: (answer) => answer === false && setChecksInVain((count) => count + 1) });
  };
  return {
    busy: isRunning ? last : undefined,
    checksInVain,
    // Without a token there is nothing to ask about, so the press is ignored.
    check: () => {
      if (mergeTokenId) start('check-validation', checkMergeStatusAndFetchData({ mergeTokenId }));
    },
    resend: () => start('send-email', sendMergeEmailAndUpdateData()),
  };
}

interface StillWaitingProps {
  readonly checksInVain: number;
  readonly isOnBanner?: boolean;
}

/** After a check that came before the link was followed; each one is told. */
export function StillWaiting({ checksInVain, isOnBanner = false }: StillWaitingProps) {
  const t = useTranslation();
  // Nothing is said before the first vain check. After that the count is the key: going from 1 to
  // 2 mounts a new Announcement, so the same words are announced again.
  if (checksInVain === 0) return null;
  return (
    <Announcement
      key={checksInVain}
      text={t('global-user:secureAccountMsg.stillNotSecuredImportantText')}
      style={[styles.waiting, isOnBanner && styles.onBanner]}
    />
  );
}

interface BusyLayerProps {
  readonly busy: Busy;
  /** A quick answer shows no spinner at all. */
  readonly isDelayed?: boolean;
  readonly isOnBanner?: boolean;
}

/**
 * Kept outside the component so that each render passes the same object.
 */
const DELAY = { delay: 225 };

/** Covers its siblings and takes their touches. */
export function BusyLayer({ busy, isDelayed = false, isOnBanner = false }: BusyLayerProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // The background is opaque and matches the surface below, the banner's dark colour or the card's
  // white, so the covered content disappears. absoluteFill measures against the parent, so the
  // layer belongs directly inside the view that it should cover.
  return (
    <LoadingSpinner
      inAnimationParams={isDelayed ? DELAY : undefined}
      text={t(
        busy === 'send-email'
          ? 'global-user:mergeAccount.loaderSendEmail'
          : 'global-user:mergeAccount.loaderCheckValidation',
      )}
      textColor={isOnBanner ? 'white' : TEXT_COLOR}
      loaderColor={isOnBanner ? 'white' : mainColor}
      loaderSize={isOnBanner ? 35 : undefined}
      containerStyle={[StyleSheet.absoluteFill, { backgroundColor: isOnBanner ? TEXT_COLOR : 'white' }]}
    />
  );
}

const styles = StyleSheet.create({
  waiting: { fontSize: 15, lineHeight: 21, fontWeight: '700', textAlign: 'center', color: colors.danger },
  onBanner: { fontSize: 13, lineHeight: 18, color: 'white' },
});
