import Camera from 'lucide-react-native/icons/camera';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Image from 'lucide-react-native/icons/image';
import Search from 'lucide-react-native/icons/search';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { lineIcon } from './lineIcon';

// Each drawing is imported by its own path: the whole library would come along otherwise.
// They can be looked through at lucide.dev.
export const SearchIcon = lineIcon(Search, 2.25);
export const NoNetworkIcon = lineIcon(WifiOff);
export const GalleryIcon = lineIcon(Image);
export const PhotoIcon = lineIcon(Camera);
export const DownIcon = lineIcon(ChevronDown, 3);
