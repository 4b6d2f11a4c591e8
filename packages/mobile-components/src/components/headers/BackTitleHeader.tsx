/*
 * Puts a back button in the design's main colour beside a page title, and leaves the layout to
 * `PageHeader` and the press to `HeaderBackButton`.
 */
import { HeaderBackButton } from '../buttons/HeaderBackButton';
import { useDesign } from '../design/useDesign';
import { PageHeader } from './PageHeader';

interface BackTitleHeaderProps {
  readonly title: string;
  /** Goes back one page unless given. */
  readonly onBackPress?: () => void;
}

export function BackTitleHeader({ title, onBackPress }: BackTitleHeaderProps) {
  const { mainColor } = useDesign();
  return <PageHeader title={title} button={<HeaderBackButton color={mainColor} onPress={onBackPress} />} />;
}
