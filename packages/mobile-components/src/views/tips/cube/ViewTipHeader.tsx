/*
 * Draws the dark bar above the cube, with a close button at the left and a paginator when there is
 * more than one page to move between.
 */
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { Paginator } from '../../../components/carousel/Paginator';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { DARK_GROUND } from '../viewer/look';

interface ViewTipHeaderProps {
  readonly actualIndex: number;
  /**
   * A count, not the last index: pages 0 to 2 make 3.
   */
  readonly nbrOfElements: number;
  /**
   * Both handlers take the index of a page, not a step, which lets the cube pass one function for
   * the two.
   */
  readonly onPrev: (index: number) => void;
  readonly onNext: (index: number) => void;
  readonly onClosePress: () => void;
}

/**
 * Whatever is not `onClosePress` is gathered and spread onto `Paginator`, so a prop added to the
 * interface reaches it too.
 */
export function ViewTipHeader({ onClosePress, ...pager }: ViewTipHeaderProps) {
  const t = useTranslation();
  return (
    <HeaderBar noElevation style={styles.bar}>
      <OpacityTouchable
        accessibilityLabel={t('global-user:close')}
        onPress={() => onClosePress()}
        style={styles.close}
      >
        <CloseIcon fill="white" style={styles.cross} />
      </OpacityTouchable>
      {pager.nbrOfElements > 1 && (
        <Paginator {...pager} textColor="white" bgColor="transparent" borderColor="white" />
      )}
    </HeaderBar>
  );
}

/**
 * The close button is positioned absolutely, so it takes no room in the row and the paginator is
 * laid out as if it were not there.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: DARK_GROUND },
  close: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: 56,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { width: 18, height: 18 },
});
