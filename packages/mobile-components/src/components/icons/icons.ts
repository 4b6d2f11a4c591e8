import Search from 'lucide-react-native/icons/search';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { lineIcon } from './lineIcon';

// Each drawing is imported by its own path: the whole library would come along otherwise.
// They can be looked through at lucide.dev.
export const SearchIcon = lineIcon(Search, 2.25);
export const NoNetworkIcon = lineIcon(WifiOff);
