import { Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

const QuoteMarks = ({ fill = '#E44459', style, d }: IconProps & { readonly d: string }) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Path d={d} fill={fill} />
  </Svg>
);

export const QuoteOpenIcon = (props: IconProps) => (
  <QuoteMarks
    {...props}
    d="M0 230V130Q0 25 100 20v45q-50 5-52 60h57v105zm145 0V130q0-105 100-110v45q-50 5-52 60h57v105z"
  />
);

export const QuoteCloseIcon = (props: IconProps) => (
  <QuoteMarks
    {...props}
    d="M250 20v100q0 105-100 110v-45q50-5 52-60h-57V20zm-145 0v100q0 105-100 110v-45q50-5 52-60H0V20z"
  />
);
