import { StyleSheet, View } from 'react-native';
import { MoveOnButton } from '../../../components/buttons/MoveOnButton';
import { mayMoveOn, useIsHeldBack } from '../../../components/buttons/movingOn';
import { PageButton, Paginator } from '../../../components/carousel/Paginator';
import { useDesign } from '../../../components/design/useDesign';

interface ContinueBarProps {
  /** Of the button on the last page. */
  readonly text: string;
  readonly index: number;
  readonly nbrOfElements: number;
  readonly goToPrev: () => void;
  /** On the last page it ends the content. */
  readonly goToNext: () => void;
}

export function ContinueBar({ text, index, nbrOfElements, goToPrev, goToNext }: ContinueBarProps) {
  const { mainColor, mainColorText } = useDesign();
  const colors = { textColor: mainColorText, bgColor: mainColor };
  const hasPrev = nbrOfElements > 1;
  const isHeldBack = useIsHeldBack('quick');
  // An arrow stands where the last page has its button.
  const turn = (to: () => void) => () => {
    if (mayMoveOn('quick')) to();
  };
  return (
    <View style={styles.bar}>
      {index < nbrOfElements - 1 ? (
        <Paginator
          {...colors}
          borderColor={mainColor}
          actualIndex={index}
          nbrOfElements={nbrOfElements}
          isHeldBack={isHeldBack}
          onPrev={turn(goToPrev)}
          onNext={turn(goToNext)}
        />
      ) : (
        <>
          {hasPrev && (
            <PageButton
              {...colors}
              to="prev"
              isHeldBack={isHeldBack}
              onPress={turn(goToPrev)}
              style={styles.prev}
            />
          )}
          <MoveOnButton
            {...colors}
            text={text}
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
