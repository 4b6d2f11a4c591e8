import { Pressable, type PressableProps } from '../../../components/buttons/Pressable';

/**
 * Takes a press between the buttons that it holds. It is no button itself, or a screen reader could not reach them:
 * one of them must lead to the same page.
 */
export const PressableArea = (props: Pick<PressableProps, 'onPress' | 'style' | 'children'>) => (
  <Pressable {...props} accessible={false} tabIndex={-1} />
);
