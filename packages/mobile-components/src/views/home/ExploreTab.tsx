import { HomeExploreTab } from '../catalog/HomeExploreTab';
import { useHomeScroll } from './homeScroll';

/** The catalogue as the third tab: its list moves the home's header. */
export function ExploreTab() {
  return <HomeExploreTab scrollAnimation={useHomeScroll()} />;
}
