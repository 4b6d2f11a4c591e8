/*
 * Centres a message above a spinner in the design's main colour. The caller's style comes last, so
 * it can override the shared area.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CubeGrid } from '../../components/progress/CubeGrid';
import { Text } from '../../components/text/Text';

/** Stands in for a tip that is being fetched. */
export function TipLoading({ style }: { readonly style?: StyleProp<ViewStyle> }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <View style={[standIn.area, style]}>
      <Text style={standIn.text}>{t('global-user:tips.tipLoading')}</Text>
      <CubeGrid size={40} color={mainColor} />
    </View>
  );
}

/**
 * TipNotFound uses these styles too, so that it can take this view's place without a shift in
 * layout; a change here alters both.
 */
export const standIn = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: 'white' },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: TEXT_COLOR },
});
