import ArrowDown from 'lucide-react-native/icons/arrow-down';
import BookOpen from 'lucide-react-native/icons/book-open';
import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Clock from 'lucide-react-native/icons/clock';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Image from 'lucide-react-native/icons/image';
import Info from 'lucide-react-native/icons/info';
import Lock from 'lucide-react-native/icons/lock';
import Mail from 'lucide-react-native/icons/mail';
import Search from 'lucide-react-native/icons/search';
import Swords from 'lucide-react-native/icons/swords';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { lineIcon } from './lineIcon';

// Each drawing is imported by its own path: the whole library would come along otherwise.
// They can be looked through at lucide.dev.
export const SearchIcon = lineIcon(Search, 2.25);
export const NoNetworkIcon = lineIcon(WifiOff);
export const GalleryIcon = lineIcon(Image);
export const PhotoIcon = lineIcon(Camera);
export const DownIcon = lineIcon(ChevronDown, 3);
export const EyeIcon = lineIcon(Eye, 2.25);
export const CrossedEyeIcon = lineIcon(EyeOff, 2.25);
export const InfoIcon = lineIcon(Info, 2.25);
export const CheckIcon = lineIcon(Check, 3);
export const DurationIcon = lineIcon(Clock);
export const QuestionsIcon = lineIcon(CircleQuestionMark);
export const SuccessIcon = lineIcon(CircleCheck, 2.25);
export const LockIcon = lineIcon(Lock, 2.25);
export const BattleIcon = lineIcon(Swords);
export const LessonsIcon = lineIcon(BookOpen, 2.25);
export const ArrowDownIcon = lineIcon(ArrowDown, 2.5);
export const MailIcon = lineIcon(Mail);
