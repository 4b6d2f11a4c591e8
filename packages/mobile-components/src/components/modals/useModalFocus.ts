import { enterModal } from '@meridane/platform/modalFocus';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

/** Leads keyboard and screen reader into a view that lies over others while it is open, and back when it goes. */
export function useModalFocus(view: RefObject<View | null>, onLeave: () => void, isOpen = true): void {
  const leave = useSteadyHandler(onLeave);
  useEffect(() => {
    if (isOpen && view.current) return enterModal(view.current, leave);
  }, [isOpen, leave, view]);
}
