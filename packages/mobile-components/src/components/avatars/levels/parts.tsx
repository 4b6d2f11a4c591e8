import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';

/** What all pictures of the family are painted with. */
export const paint = {
  ink: '#22313f',
  teal: '#1c9fbb',
  tealDark: '#11758d',
  tealDeep: '#0c4a5c',
  tealLight: '#7fd3e0',
  down: '#56bfd2',
  orange: '#ff8f4d',
  cream: '#fff4e2',
  shell: '#fff1d9',
  shellShade: '#f0d9b5',
  gold: '#ffc23d',
  goldDark: '#ef9a1a',
  wood: '#a8703f',
  woodDark: '#7d4f2b',
} as const;

interface FaceProps {
  /** Height of the eyes. */
  readonly y?: number;
  readonly gap?: number;
  readonly size?: number;
}

export const Eyes = ({ y = 96, gap = 23, size = 10.5 }: FaceProps) => (
  <G>
    {[100 - gap, 100 + gap].map((x) => (
      <G key={x}>
        <Circle cx={x} cy={y} r={size} fill={paint.ink} />
        <Circle cx={x + size * 0.32} cy={y - size * 0.36} r={size * 0.36} fill="white" />
        <Circle cx={x - size * 0.35} cy={y + size * 0.4} r={size * 0.16} fill="white" />
      </G>
    ))}
  </G>
);

interface BeakProps {
  readonly y?: number;
  readonly width?: number;
  readonly length?: number;
}

export const Beak = ({ y = 103, width = 11, length = 22 }: BeakProps) => (
  <G>
    <Path
      d={`M${100 - width} ${y}Q100 ${y - 11} ${100 + width} ${y}Q${100 + width * 0.5} ${y + length * 0.6} 100 ${y + length}Q${100 - width * 0.5} ${y + length * 0.6} ${100 - width} ${y}Z`}
      fill={paint.gold}
    />
    <Path
      d={`M${100 - width} ${y}Q100 ${y + 8} ${100 + width} ${y}Q${100 + width * 0.5} ${y + length * 0.6} 100 ${y + length}Q${100 - width * 0.5} ${y + length * 0.6} ${100 - width} ${y}Z`}
      fill={paint.goldDark}
    />
  </G>
);

/** Draws something on the left and its mirror image on the right. */
export const BothSides = ({ children }: { readonly children: ReactNode }) => (
  <G>
    {children}
    <G transform="translate(200 0) scale(-1 1)">{children}</G>
  </G>
);

export const FoldedWings = () => (
  <BothSides>
    <Path d="M55 106C39 116 35 140 46 162C58 157 68 142 68 124C68 114 63 106 55 106Z" fill={paint.tealDark} />
  </BothSides>
);

interface OpenWingsProps {
  readonly color?: string;
  readonly tips?: string;
}

export const OpenWings = ({ color = paint.tealDark, tips = paint.teal }: OpenWingsProps) => (
  <BothSides>
    <Path
      d="M64 104C50 78 30 64 8 62C7 72 11 81 18 87C12 87 8 88 5 90C8 101 15 108 25 111C21 113 18 115 17 118C26 132 46 140 64 136Z"
      fill={color}
    />
    <Path
      d="M64 112C52 96 38 86 24 82C30 92 38 98 46 102C42 102 38 103 35 104C42 114 52 120 64 124Z"
      fill={tips}
    />
  </BothSides>
);

const CREST =
  'M92 56C86 44 78 39 70 39C76 45 78 52 82 60ZM108 56C114 44 122 39 130 39C124 45 122 52 118 60ZM90 54C91 41 95 32 100 27C105 32 109 41 110 54Z';

interface BirdProps {
  readonly hasCrest?: boolean;
  /** What it wears, drawn over the body and under the face. */
  readonly clothes?: ReactNode;
  /** What it wears on its head. */
  readonly hat?: ReactNode;
}

/** The grown bird from the front, without its wings. */
export const Bird = ({ hasCrest = true, clothes, hat }: BirdProps) => (
  <G>
    {hasCrest && <Path d={CREST} fill={paint.tealDark} />}
    <Path
      d="M100 46C138 46 152 76 152 110C152 150 130 174 100 174C70 174 48 150 48 110C48 76 62 46 100 46Z"
      fill={paint.teal}
    />
    <Path
      d="M100 110C126 110 139 124 137 143C134 163 117 174 100 174C83 174 66 163 63 143C61 124 74 110 100 110Z"
      fill={paint.orange}
    />
    {clothes}
    <Path
      d="M100 88C112 66 147 72 146 99C145 117 122 122 100 122C78 122 55 117 54 99C53 72 88 66 100 88Z"
      fill={paint.cream}
    />
    <Eyes />
    <Beak />
    {hat}
  </G>
);

/** Nearer than the others: its head and shoulders fill the picture. */
export const Portrait = ({ children }: { readonly children: ReactNode }) => (
  <G transform="translate(-26 -10) scale(1.26)">{children}</G>
);

export const Paper = ({ color }: { readonly color: string }) => (
  <Rect x={-10} y={-10} width={220} height={220} fill={color} />
);

export const Nest = () => (
  <G>
    <Path
      d="M30 142C34 184 66 198 100 198C134 198 166 184 170 142C150 152 126 156 100 156C74 156 50 152 30 142Z"
      fill={paint.wood}
    />
    <Path
      d="M36 158C58 170 78 172 104 170M52 178C78 186 112 186 140 176M166 156C146 168 128 172 112 172M28 140C48 152 70 156 100 156C130 156 152 152 172 140M74 190C90 184 116 182 152 162"
      stroke={paint.woodDark}
      strokeWidth={4.5}
      strokeLinecap="round"
      fill="none"
    />
  </G>
);
