import { Circle, Path, Svg } from 'react-native-svg';

/** A door that stands open, in one colour. */
export const OpenDoorDrawing = ({ color }: { readonly color: string }) => (
  <Svg viewBox="0 0 180 150" width={180} height={150} aria-hidden>
    <Circle cx={90} cy={75} r={72} fill={color} opacity={0.14} />
    <Path d="M62 30h56v90H62Z" fill={color} opacity={0.3} />
    <Path d="M62 30l36 11v90l-36-11ZM90 82a3.5 3.5 0 1 0 .01 0Z" fill={color} fillRule="evenodd" />
    <Path
      d="M38 120h24V30h56v90h24M131 56l11-7M134 75h14M131 94l11 7"
      fill="none"
      stroke={color}
      strokeWidth={3.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
