import type { ReactNode } from 'react';
import { Unreachable } from '../components/layout/Unreachable';
import { useIsShielded } from '../components/modals/pressShield';
import { TouchShield } from '../components/modals/TouchShield';
import { useOpenModal } from './ModalHost';

/** The pages: out of reach while a modal is open, and for a moment after a press that closed one. */
export function BehindModals({ children }: { readonly children: ReactNode }) {
  const isShielded = useIsShielded();
  return (
    <>
      <Unreachable when={!!useOpenModal()}>{children}</Unreachable>
      {isShielded && <TouchShield />}
    </>
  );
}
