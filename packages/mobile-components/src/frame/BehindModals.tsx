import type { ReactNode } from 'react';
import { useAppSelector } from '../components/state/hooks';
import { isModalOpen } from './ModalHost';
import { Unreachable } from './Unreachable';

/** The pages: out of reach while a modal is open. */
export const BehindModals = ({ children }: { readonly children: ReactNode }) => (
  <Unreachable when={useAppSelector(isModalOpen)}>{children}</Unreachable>
);
