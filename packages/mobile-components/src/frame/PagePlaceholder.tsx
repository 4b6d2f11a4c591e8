import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../components/buttons/ActionButton';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';
import { useAppDispatch } from '../components/state/hooks';
import { goBack, openMenu } from '../navigation/actions';

/** A page whose screen is still to come, with the two ways to leave it. */
export function PagePlaceholder({ title }: { readonly title: string }) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.page}>
      <ScreenPlaceholder title={title} />
      <View style={styles.buttons}>
        <ActionButton text="Back" onPress={() => dispatch(goBack())} />
        <ActionButton text="Menu" onPress={() => dispatch(openMenu())} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  buttons: { position: 'absolute', top: 10, left: 10, right: 10, flexDirection: 'row', gap: 10 },
});
