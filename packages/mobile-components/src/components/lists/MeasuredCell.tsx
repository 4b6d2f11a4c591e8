import type { FunctionComponent } from 'react';
import type { CellRendererProps } from 'react-native';

/** A phone tells a list by itself when a row has moved: the list's own cell is enough. */
export const MeasuredCell: FunctionComponent<CellRendererProps<unknown>> | undefined = undefined;
