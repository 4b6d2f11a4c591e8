import ChartPie from 'lucide-react-native/icons/chart-pie';
import Target from 'lucide-react-native/icons/target';
import { lineIcon } from '../../../components/icons/lineIcon';

export const CompletionRateIcon = lineIcon(ChartPie);
export const SuccessRateIcon = lineIcon(Target);

export const formatRate = (rate: number | null | undefined): string => `${Math.round(rate ?? 0)}%`;
