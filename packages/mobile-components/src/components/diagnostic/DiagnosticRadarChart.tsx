import { getSetOfColor } from '@meridane/core/design/mixing';
import type { DiagnosticSeries } from '@meridane/core/quizzes/diagnosticGraph';
import type { DiagnosticTheme } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { Circle, G, Line, Polygon, Svg } from 'react-native-svg';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { DiagnosticThemeLabel, LabelPointer } from './DiagnosticThemeLabel';
import { angleOf, onSpokes, pointAt, radiusOf } from './radar';

export interface ThemeChoice {
  readonly selectedTheme: DiagnosticTheme | undefined;
  readonly onTooltipPress: (theme: DiagnosticTheme) => void;
}

interface DiagnosticRadarChartProps extends ThemeChoice {
  readonly graphData: readonly DiagnosticSeries[];
  readonly themesData: readonly DiagnosticTheme[];
  readonly width: number;
  readonly height: number;
}

const RINGS = [0.2, 0.4, 0.6, 0.8, 1];

/** A spoke for each theme, and an area for each axis. */
export function DiagnosticRadarChart(props: DiagnosticRadarChartProps) {
  const { graphData, themesData, width, height, selectedTheme, onTooltipPress } = props;
  const t = useTranslation();
  const { mainColor, secondaryColor } = useDesign();
  if (graphData.length === 0) {
    return (
      <View style={styles.wrong}>
        <Text style={styles.text}>{t('global-user:lesson.chapter.quizz.diagnostic.wrongGraphData')}</Text>
      </View>
    );
  }

  const centre = { x: width / 2, y: height / 2 };
  const radius = radiusOf(width, height);
  const spokes = themesData.map((theme, index) => {
    const angle = angleOf(index, themesData.length);
    return { theme, angle, tip: pointAt(centre, angle, radius) };
  });
  const colors = getSetOfColor([mainColor, secondaryColor], graphData.length);
  return (
    <View testID="diagnostic.chart" style={{ width, height }}>
      <Svg width={width} height={height} pointerEvents="none">
        <G stroke="#a8a8a8" strokeOpacity={0.5} fill="none">
          {RINGS.map((share) => (
            <Circle key={share} cx={centre.x} cy={centre.y} r={radius * share} strokeWidth={0.4} />
          ))}
          {spokes.map(({ angle, tip }) => (
            <Line key={angle} x1={centre.x} y1={centre.y} x2={tip.x} y2={tip.y} strokeWidth={0.6} />
          ))}
        </G>
        {graphData.map((series, index) => {
          const corners = onSpokes(series, themesData).map(({ spoke, value }) => ({
            spoke,
            ...pointAt(centre, spokes[spoke].angle, radius * value),
          }));
          return (
            <G key={series.axeId} fill={colors[index]}>
              <Polygon
                points={corners.map(({ x, y }) => `${x},${y}`).join(' ')}
                fillOpacity={0.2}
                stroke={colors[index]}
                strokeWidth={2}
                strokeLinejoin="round"
              />
              {/* With one or two themes there is no area to see. */}
              {corners.map(({ spoke, x, y }) => (
                <Circle key={spoke} cx={x} cy={y} r={2.5} />
              ))}
            </G>
          );
        })}
        {spokes.map(({ angle, tip }) => (
          <LabelPointer key={angle} angle={angle} tip={tip} color={mainColor} />
        ))}
      </Svg>
      {spokes.map((spoke) => (
        <DiagnosticThemeLabel
          key={spoke.angle}
          {...spoke}
          isSelected={!!selectedTheme && selectedTheme._id === spoke.theme._id}
          onPress={onTooltipPress}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  wrong: { minHeight: 260, justifyContent: 'center' },
  text: { maxWidth: 260, fontSize: 15, textAlign: 'center', color: TEXT_COLOR },
});
