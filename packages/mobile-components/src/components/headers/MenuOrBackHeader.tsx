import { BackTitleHeader } from './BackTitleHeader';
import { MenuPageHeader } from './MenuPageHeader';

interface MenuOrBackHeaderProps {
  readonly title: string;
  /** The page was opened from the side menu: its `fromMenu`. */
  readonly showMenuButton?: boolean;
  /** Goes back one page unless given. */
  readonly onBackPress?: () => void;
}

/** The header of a page that the side menu leads to, and other pages as well. */
export function MenuOrBackHeader({ title, showMenuButton = false, onBackPress }: MenuOrBackHeaderProps) {
  if (showMenuButton) return <MenuPageHeader title={title} />;
  return <BackTitleHeader title={title} onBackPress={onBackPress} />;
}
