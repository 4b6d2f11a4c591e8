import type { ComponentType } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { Beak, Bird, BothSides, Eyes, FoldedWings, Nest, OpenWings, Paper, Portrait, paint } from './parts';

const Egg = () => (
  <G>
    <Paper color="#d9dcf5" />
    <Circle cx={100} cy={104} r={72} fill="#e8eafb" />
    <Path
      d="M100 30C130 30 148 78 148 112C148 146 126 166 100 166C74 166 52 146 52 112C52 78 70 30 100 30Z"
      fill={paint.shell}
    />
    <Path
      d="M129 50C142 68 148 92 148 112C148 146 126 166 100 166C88 166 77 161 69 154C114 154 142 112 129 50Z"
      fill={paint.shellShade}
    />
    <Path
      d="M60 104L72 88L86 96L100 80L114 94L130 86L141 104L133 124L118 118L103 133L88 119L72 127Z"
      fill={paint.tealDeep}
    />
    <Path
      d="M100 80L104 68L97 59"
      stroke={paint.tealDeep}
      strokeWidth={2.5}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    {[83, 117].map((x) => (
      <G key={x}>
        <Circle cx={x} cy={107} r={11} fill="white" />
        <Circle cx={x + 1} cy={107} r={7.5} fill={paint.ink} />
        <Circle cx={x + 3.5} cy={104.5} r={2.6} fill="white" />
      </G>
    ))}
    <Circle cx={78} cy={70} r={5} fill={paint.tealLight} />
    <Circle cx={112} cy={48} r={3.5} fill={paint.tealLight} />
    <Circle cx={122} cy={74} r={5} fill={paint.tealLight} />
    <Circle cx={72} cy={134} r={4} fill={paint.tealLight} />
    <Nest />
  </G>
);

const Hatchling = () => (
  <G>
    <Paper color="#cdeef0" />
    <Circle cx={100} cy={100} r={72} fill="#def6f6" />
    <Path
      d="M100 54C130 54 146 78 146 106C146 134 126 150 100 150C74 150 54 134 54 106C54 78 70 54 100 54Z"
      fill={paint.tealLight}
    />
    <Eyes y={100} gap={22} size={11} />
    <Beak y={110} width={9} length={14} />
    <Path
      d="M62 66C66 40 84 28 100 28C118 28 134 40 138 66L126 60L114 70L100 60L86 70L74 60Z"
      fill={paint.shell}
    />
    <Path d="M138 66C134 40 118 28 104 28C116 38 120 50 120 65L126 60Z" fill={paint.shellShade} />
    <Path
      d="M44 126L58 136L72 124L86 136L100 124L114 136L128 124L142 136L156 126C158 164 132 184 100 184C68 184 42 164 44 126Z"
      fill={paint.shell}
    />
    <Path
      d="M156 126C158 164 132 184 100 184C92 184 84 183 77 180C116 176 138 160 142 136Z"
      fill={paint.shellShade}
    />
    <Circle cx={70} cy={152} r={5} fill={paint.tealLight} />
    <Circle cx={96} cy={164} r={4} fill={paint.tealLight} />
  </G>
);

/** Down stands out all around the body. */
const DOWN = Array.from({ length: 15 }, (_, tuft) => {
  const angle = (tuft / 15) * 2 * Math.PI - Math.PI / 2;
  return { x: 100 + 38 * Math.cos(angle), y: 104 + 43 * Math.sin(angle) };
});

const Nestling = () => (
  <G>
    <Paper color="#d5efcb" />
    <Circle cx={100} cy={100} r={72} fill="#e6f7df" />
    <Path
      d="M100 62C92 52 90 44 92 34M100 60C100 48 103 40 110 33"
      stroke={paint.down}
      strokeWidth={6}
      strokeLinecap="round"
      fill="none"
    />
    {DOWN.map(({ x, y }) => (
      <Circle key={x} cx={x} cy={y} r={13} fill={paint.down} />
    ))}
    <Ellipse cx={100} cy={104} rx={40} ry={45} fill={paint.down} />
    <Path
      d="M100 88C112 72 140 76 139 99C138 116 120 121 100 121C80 121 62 116 61 99C60 76 88 72 100 88Z"
      fill={paint.cream}
    />
    <Eyes y={98} gap={21} size={10.5} />
    <Beak y={106} width={10} length={16} />
    <Nest />
  </G>
);

const Fledgling = () => (
  <G>
    <Paper color="#ffe6b3" />
    <Circle cx={100} cy={100} r={72} fill="#fff0cf" />
    <Path d="M-6 170C50 162 140 178 206 164V178C140 192 50 176 -6 184Z" fill={paint.wood} />
    <Path
      d="M160 168C156 148 166 136 184 130C186 148 178 162 160 168ZM30 172C22 158 10 154 -2 156C4 168 14 174 30 172Z"
      fill="#6dbb5a"
    />
    <Bird />
    <FoldedWings />
    <BothSides>
      <Path
        d="M78 168V180M86 170V182M94 168V180"
        stroke={paint.goldDark}
        strokeWidth={6}
        strokeLinecap="round"
      />
    </BothSides>
  </G>
);

const Flyer = () => (
  <G>
    <Paper color="#8fd3f5" />
    <Path
      d="M-4 142C14 126 34 128 44 142C60 130 84 134 92 148C112 134 138 138 146 150C164 138 186 140 204 150V210H-4Z"
      fill="#bfe6f9"
    />
    <Path
      d="M-4 160C10 140 34 142 42 152C54 138 80 144 84 160C104 150 128 154 134 166C150 156 176 154 204 170V210H-4Z"
      fill="#eef9fe"
    />
    <Circle cx={160} cy={40} r={16} fill="#ffe27a" />
    <OpenWings />
    <Bird />
  </G>
);

const Scout = () => (
  <G>
    <Paper color="#a9dca0" />
    <Path d="M-6 120L30 62L66 120ZM140 126L172 74L210 126Z" fill="#6fb878" />
    <Path d="M-6 206V116C60 96 140 100 206 120V206Z" fill="#4f9d68" />
    <Portrait>
      <FoldedWings />
      <Bird
        clothes={
          <G>
            <Path d="M54 112C70 136 130 136 146 112L150 128C132 154 68 154 50 128Z" fill="#d92f4e" />
            <Path d="M100 142L78 176H96L100 160L104 176H122Z" fill="#b01f3b" />
            <Circle cx={100} cy={144} r={8} fill={paint.gold} />
          </G>
        }
      />
    </Portrait>
  </G>
);

const Explorer = () => (
  <G>
    <Paper color="#ffb27a" />
    <Circle cx={100} cy={92} r={80} fill="#ffc999" />
    <Path d="M-6 206V150C20 138 40 146 60 150C100 140 150 136 206 152V206Z" fill="#e2704f" />
    <Portrait>
      <FoldedWings />
      <Bird
        hasCrest={false}
        clothes={
          <Path d="M52 112C70 136 130 136 148 112L152 130C132 154 68 154 48 130Z" fill={paint.cream} />
        }
        hat={
          <G>
            <Path
              d="M47 104C42 62 62 40 100 40C138 40 158 62 153 104C152 116 146 122 141 124C144 104 140 80 122 74C112 71 106 74 100 80C94 74 88 71 78 74C60 80 56 104 59 124C54 122 48 116 47 104Z"
              fill={paint.woodDark}
            />
            <Path d="M50 72C70 60 130 60 150 72L151 64C130 50 70 50 49 64Z" fill={paint.ink} />
            <BothSides>
              <Circle cx={80} cy={61} r={17} fill={paint.gold} />
              <Circle cx={80} cy={61} r={12} fill="#bfeaf5" />
              <Path d="M73 64L83 52" stroke="white" strokeWidth={4} strokeLinecap="round" />
            </BothSides>
          </G>
        }
      />
    </Portrait>
  </G>
);

const Captain = () => (
  <G>
    <Paper color="#2f6fb5" />
    <Path d="M100 -6L112 88L206 100L112 112L100 206L88 112L-6 100L88 88Z" fill="#4a8bd0" />
    <Portrait>
      <FoldedWings />
      <Bird
        hasCrest={false}
        clothes={
          <G>
            <Path
              d="M48 112C60 134 140 134 152 112C156 150 130 176 100 176C70 176 44 150 48 112Z"
              fill="#1c2f55"
            />
            <Path d="M78 126L100 166L122 126Z" fill="white" />
            <BothSides>
              <Circle cx={74} cy={144} r={4} fill={paint.gold} />
            </BothSides>
          </G>
        }
        hat={
          <G>
            <Path
              d="M44 54C42 32 72 24 100 24C128 24 158 32 156 54C156 62 146 66 140 68H60C54 66 44 62 44 54Z"
              fill="white"
            />
            <Path d="M58 60C80 52 120 52 142 60V74C120 66 80 66 58 74Z" fill="#1c2f55" />
            <Path d="M56 74C80 62 120 62 144 74C140 84 122 80 100 80C78 80 60 84 56 74Z" fill={paint.ink} />
            <Path d="M100 32L104 44L116 48L104 52L100 64L96 52L84 48L96 44Z" fill={paint.gold} />
          </G>
        }
      />
    </Portrait>
  </G>
);

const LAUREL = [0, 1, 2, 3];

const Champion = () => (
  <G>
    <Paper color="#6c4bb4" />
    <Circle cx={100} cy={100} r={80} fill="#8263c9" />
    <Portrait>
      <FoldedWings />
      <Bird
        clothes={
          <G>
            <BothSides>
              <Path d="M62 116L92 150L102 142L76 118Z" fill="#e8455e" />
            </BothSides>
            <Circle cx={100} cy={154} r={15} fill={paint.goldDark} />
            <Circle cx={100} cy={153} r={12} fill={paint.gold} />
            <Path
              d="M100 144L102.6 150.2L109 150.8L104.2 155L105.6 161.4L100 158L94.4 161.4L95.8 155L91 150.8L97.4 150.2Z"
              fill="white"
            />
          </G>
        }
        hat={
          <BothSides>
            {LAUREL.map((leaf) => (
              <G key={leaf} transform={`rotate(${-62 + leaf * 19} 100 106)`}>
                <Path
                  d="M100 40C92 46 90 56 98 64C108 60 110 48 100 40Z"
                  fill={leaf % 2 ? paint.goldDark : paint.gold}
                />
              </G>
            ))}
          </BothSides>
        }
      />
    </Portrait>
  </G>
);

const STARS = [
  { x: 30, y: 62, size: 7 },
  { x: 48, y: 28, size: 5 },
  { x: 170, y: 62, size: 7 },
  { x: 152, y: 28, size: 5 },
];

const Legend = () => (
  <G>
    <Paper color="#2b2363" />
    <Circle cx={100} cy={100} r={80} fill="#43389a" />
    {STARS.map(({ x, y, size }) => (
      <Path
        key={`${x} ${y}`}
        d="M0 -1L0.25 -0.25L1 0L0.25 0.25L0 1L-0.25 0.25L-1 0L-0.25 -0.25Z"
        fill="white"
        transform={`translate(${x} ${y}) scale(${size})`}
      />
    ))}
    <Path d="M58 116C38 140 26 176 24 210H176C174 176 162 140 142 116Z" fill="#c22650" />
    <G transform="translate(-10 -2) scale(1.1)">
      <OpenWings color={paint.gold} tips={paint.goldDark} />
      <Bird
        hasCrest={false}
        clothes={
          <BothSides>
            <Path d="M52 116C52 140 66 164 92 176H58C46 160 44 134 52 116Z" fill="#c22650" />
          </BothSides>
        }
        hat={
          <G>
            <Path d="M60 64L52 26L76 42L100 14L124 42L148 26L140 64C116 54 84 54 60 64Z" fill={paint.gold} />
            <Path d="M60 64C84 54 116 54 140 64L142 54C116 44 84 44 58 54Z" fill={paint.goldDark} />
            <Circle cx={100} cy={50} r={6} fill="#e8455e" />
            <Circle cx={76} cy={53} r={4} fill={paint.tealLight} />
            <Circle cx={124} cy={53} r={4} fill={paint.tealLight} />
            <Circle cx={52} cy={25} r={5} fill="#e8455e" />
            <Circle cx={100} cy={15} r={6} fill="#e8455e" />
            <Circle cx={148} cy={25} r={5} fill="#e8455e" />
          </G>
        }
      />
    </G>
  </G>
);

/** Stands for a level that the organisation has named itself without giving it a picture. */
export const DefaultLevel = () => (
  <G>
    <Paper color="#dbe6ec" />
    <Circle cx={100} cy={100} r={80} fill="#e9f0f4" />
    <Portrait>
      <FoldedWings />
      <Bird />
    </Portrait>
  </G>
);

/** By the level's name: a bird that grows up and makes its way. Names come from the server, so this is a map. */
export const levelPictures: ReadonlyMap<string, ComponentType> = new Map(
  Object.entries({
    Egg,
    Hatchling,
    Nestling,
    Fledgling,
    Flyer,
    Scout,
    Explorer,
    Captain,
    Champion,
    Legend,
  }),
);
