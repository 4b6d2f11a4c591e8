import { hideTipsValidationModel } from '@meridane/core/tips/actions';
import { dropBareTip } from '@meridane/core/tips/clips/recording';
import type { TipRecord } from '@meridane/core/tips/records';
import { startTipUploadProcess } from '@meridane/core/tips/uploadProcess';
import { memo, type ReactElement, useLayoutEffect, useState } from 'react';
import { PageStack } from '../../../components/layout/PageStack';
import { Unreachable } from '../../../components/layout/Unreachable';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { type TipEdition, TipEditionContext } from '../editedTip';
import { PreparationView } from './PreparationView';
import { TipPublishModal } from './TipPublishModal';
import { usePreparation } from './usePreparation';

interface Pages {
  readonly children: readonly ReactElement[];
}

/** A keystroke, which changes the tip, does not draw it again. */
const TipsNavigator = memo(function TipsNavigator({ children }: Pages) {
  return <PageStack>{children}</PageStack>;
});

interface EditTipsRootProps extends Pages, Pick<TipEdition, 'sourcePage'> {
  readonly tip: TipRecord;
}

export function EditTipsRoot({ tip, sourcePage, children }: EditTipsRootProps) {
  const dispatch = useAppDispatch();
  const showPublishModal = useAppSelector(({ appContext }) => !!appContext.showPublishTipsModal);
  const preparation = usePreparation(tip);
  const [fields] = useState(() => new Set<() => void>());
  const tipId = tip.cid;

  useLayoutEffect(() => {
    dispatch(startTipUploadProcess());
    // Left up by an editor that was closed or killed, the modal would offer to publish another, unfinished tip.
    const hideModal = () => void dispatch(hideTipsValidationModel());
    hideModal();
    return () => {
      hideModal();
      // The last words may still wait in their field.
      for (const handOn of fields) handOn();
      dispatch(dropBareTip(tipId));
    };
  }, [dispatch, fields, tipId]);

  if (preparation.kind === 'working')
    return <PreparationView progress={preparation.progress} sourcePage={sourcePage} />;
  if (preparation.kind === 'checking') return null;
  return (
    <TipEditionContext value={{ tipId, sourcePage, fields }}>
      <Unreachable when={showPublishModal}>
        <TipsNavigator>{children}</TipsNavigator>
      </Unreachable>
      {showPublishModal && <TipPublishModal />}
    </TipEditionContext>
  );
}
