import type { ComponentProps } from 'react';
import { ScrollView } from 'react-native';

/** A plain scroll view; a reference given to it reaches the scroll view itself. */
export const CompatScrollView = (props: ComponentProps<typeof ScrollView>) => <ScrollView {...props} />;
