import { HeaderBackButton } from '../buttons/HeaderBackButton';
import { useDesign } from '../design/useDesign';
import { MenuPageHeader } from './MenuPageHeader';
import { PageHeader } from './PageHeader';

interface MenuOrBackHeaderProps {
  readonly title: string;
  /** The page was opened from the side menu: its `fromMenu`. */
  readonly showMenuButton?: boolean;
  /** Goes back one page unless given. */
  readonly onBackPress?: () => void;
}

/** The header of a page that the side menu leads to, and other pages as well. */
export function MenuOrBackHeader({ title, showMenuButton = false, onBackPress }: MenuOrBackHeaderProps) {
  const { mainColor } = useDesign();
  if (showMenuButton) return <MenuPageHeader title={title} />;
  return <PageHeader title={title} button={<HeaderBackButton color={mainColor} onPress={onBackPress} />} />;
}
