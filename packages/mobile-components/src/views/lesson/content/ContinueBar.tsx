import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { PageButton, Paginator } from '../../../components/carousel/Paginator';
import { useDesign } from '../../../components/design/useDesign';

interface ContinueBarProps {
  /** Of the button on the last page. */
  readonly text: string;
  readonly index: number;
  readonly nbrOfElements: number;
  /** So many cards have been turned by the way on. */
  readonly turnedCards: number;
  readonly goToPrev: () => void;
  /** On the last page it ends the content. */
  readonly goToNext: () => void;
}

export function ContinueBar({
  text,
  index,
  nbrOfElements,
  turnedCards,
  goToPrev,
  goToNext,
}: ContinueBarProps) {
  const { mainColor, mainColorText } = useDesign();
  const colors = { textColor: mainColorText, bgColor: mainColor };
  const hasPrev = nbrOfElements > 1;
  return (
    <View style={styles.bar}>
      {index < nbrOfElements - 1 ? (
        <Paginator
          {...colors}
          borderColor={mainColor}
          actualIndex={index}
          nbrOfElements={nbrOfElements}
          purpose={turnedCards}
          onPrev={goToPrev}
          onNext={goToNext}
        />
      ) : (
        <>
          {hasPrev && <PageButton {...colors} to="prev" onPress={goToPrev} style={styles.prev} />}
          <ActionButton
            {...colors}
            text={text}
            purpose={turnedCards}
            onPress={() => goToNext()}
            textStyle={styles.text}
            btnStyle={[styles.button, hasPrev && styles.centred]}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  prev: { marginRight: 8 },
  button: { height: 40, borderRadius: 20, paddingHorizontal: 24 },
  centred: { marginRight: 44 },
  text: { fontSize: 18 },
});
