import type { ReactNode } from 'react';
import { Unreachable } from '../components/layout/Unreachable';
import { useOpenModal } from './ModalHost';

/** The pages: out of reach while a modal is open. */
export const BehindModals = ({ children }: { readonly children: ReactNode }) => (
  <Unreachable when={!!useOpenModal()}>{children}</Unreachable>
);
