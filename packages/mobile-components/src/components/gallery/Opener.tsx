import type { Dispatch } from '@meridane/core/state/store';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { MUTED_TEXT_COLOR } from '../design/colors';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';

/** Notes what a control has called back with. */
export type Note = (answer: string) => void;

interface OpenerProps {
  readonly text: string;
  /** Asks for a modal. */
  readonly show?: (dispatch: Dispatch, note: Note) => void;
  /** Draws the control while it is open. */
  readonly draw?: (close: () => void, note: Note) => ReactNode;
}

/** A button that opens a control, and below it every answer that has come back. */
export function Opener({ text, show, draw }: OpenerProps) {
  const dispatch = useAppDispatch();
  const [isOpen, setOpen] = useState(false);
  const [answers, setAnswers] = useState<readonly string[]>([]);
  const note: Note = (answer) => setAnswers((earlier) => [...earlier, answer]);
  const open = () => {
    setAnswers([]);
    if (draw) setOpen(true);
    show?.(dispatch, note);
  };
  return (
    <View style={{ gap: 8, alignItems: 'center' }}>
      <ActionButton text={text} bgColor="#dfe6eb" onPress={open} />
      <Text accessibilityLabel={`Answers of ${text}`} style={{ fontSize: 13, color: MUTED_TEXT_COLOR }}>
        {answers.join(', ') || '–'}
      </Text>
      {isOpen && draw?.(() => setOpen(false), note)}
    </View>
  );
}
