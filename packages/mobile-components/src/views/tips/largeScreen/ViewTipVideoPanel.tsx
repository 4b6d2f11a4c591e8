/*
 * Shows the content page of the tablet viewer: a standard article for an information tip,
 * otherwise the video, centred in a scroll view. The next button lies outside the scrolling part,
 * so it stays in reach however long the content is.
 */
import { getTipContent, getTipCoverImageUrl, getTipTitle, getTipType } from '@meridane/core/tips/display';
import { TIPS_TYPE } from '@meridane/core/tips/records';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { StandardPageBody } from '../../contentPages/StandardPageBody';
import { WIDE_BUTTON } from '../viewer/look';
import { TipVideo, type TipVideoProps } from '../viewer/TipVideo';

/** A tip's article or video, over the button that leads on. */
export function ViewTipVideoPanel({ onNext, ...video }: TipVideoProps & { readonly onNext: () => void }) {
  // Read from `video` without being taken out of it, because `TipVideo` needs them in the spread
  // as well.
  const { tip, design } = video;
  const t = useTranslation();
  return (
    <View style={styles.panel}>
      {getTipType(tip) === TIPS_TYPE.INFORMATION ? (
        <StandardPageBody
          isActive
          design={design}
          title={getTipTitle(tip)}
          content={getTipContent(tip)}
          imageUrl={getTipCoverImageUrl(tip)}
        />
      ) : (
        <ScrollView contentContainerStyle={styles.centred}>
          <View style={styles.video}>
            <TipVideo {...video} />
          </View>
        </ScrollView>
      )}
      <ActionButton
        text={t('global-user:next')}
        bgColor={design.mainColor}
        textColor={design.mainColorText}
        onPress={() => onNext()}
        btnStyle={[WIDE_BUTTON, styles.next]}
      />
    </View>
  );
}

/**
 * The video fills the width up to 520. In a column of 640 the padding leaves 600, so it is capped
 * at 520; in one of 400 it gets 360.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 20, paddingBottom: 0 },
  video: { width: '100%', maxWidth: 520, borderRadius: 10, overflow: 'hidden' },
  next: { alignSelf: 'center', marginVertical: 24 },
});
