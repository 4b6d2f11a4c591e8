import type { ReactNode } from 'react';
import { Unreachable } from '../components/layout/Unreachable';
import { useAppSelector } from '../components/state/hooks';
import { isModalOpen } from './ModalHost';

/** The pages: out of reach while a modal is open. */
export const BehindModals = ({ children }: { readonly children: ReactNode }) => (
  <Unreachable when={useAppSelector(isModalOpen)}>{children}</Unreachable>
);
