import type { Thunk } from '@meridane/core/state/store';
import { checkMergeStatusAndFetchData, sendMergeEmailAndUpdateData } from '@meridane/core/users/merge';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useRequest } from '../../../components/state/useRequest';

/** Of the buttons that move a merge on. */
export const MERGE_GREEN = '#18AB27';

type Busy = 'check-validation' | 'send-email';

/** What a user can do while the mail's link waits: one thing at a time, and again after a failure. */
export function useValidation(mergeTokenId: string | null) {
  const { send, isRunning } = useRequest();
  const [last, setLast] = useState<Busy>('check-validation');
  const start = (kind: Busy, request: Thunk<Observable<unknown>>) => {
    setLast(kind);
    send(request);
  };
  return {
    busy: isRunning ? last : undefined,
    check: () => {
      if (mergeTokenId) start('check-validation', checkMergeStatusAndFetchData({ mergeTokenId }));
    },
    resend: () => start('send-email', sendMergeEmailAndUpdateData()),
  };
}

interface BusyLayerProps {
  readonly busy: Busy;
  /** A quick answer shows no spinner at all. */
  readonly isDelayed?: boolean;
  readonly isOnBanner?: boolean;
}

const DELAY = { delay: 225 };

/** Covers its siblings and takes their touches. */
export function BusyLayer({ busy, isDelayed = false, isOnBanner = false }: BusyLayerProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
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
