/*
 * Draws the header's way out of the editor. A press either leaves at once or opens a menu,
 * depending on whether the edition has a `sourcePage`; the menu's rows dispatch a navigation
 * action and then close it. The open state lives in the button, and the menu gets only a callback
 * to clear it.
 */
import { dismissKeyboard } from '@meridane/platform/keyboard';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Files from 'lucide-react-native/icons/files';
import LogOut from 'lucide-react-native/icons/log-out';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';
import { MenuSheet } from '../../../components/sheets/MenuSheet';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToFlux, goToHome } from '../../../navigation/actions';
import { goToOwnTips } from '../../../navigation/tipsActions';
import { useTipEdition } from '../editedTip';

/**
 * The icons are made once, outside the components: a component type created during a render would
 * be new each time and make React remount it.
 */
const MenuIcon = lineIcon(Ellipsis, 1.5);
const DraftsIcon = lineIcon(Files);
const ExitIcon = lineIcon(LogOut);

/**
 * Labels are translation keys and `go` makes the action, so nothing is translated or dispatched
 * until the menu is drawn or a row pressed.
 */
const ROWS = [
  { label: 'global-user:tipsEdit.popupMenu.backToDraft', Icon: DraftsIcon, go: goToOwnTips },
  { label: 'global-user:tipsEdit.popupMenu.quitTips', Icon: ExitIcon, go: goToHome },
] as const;

function TipsEditPopupMenu({ onClose }: { readonly onClose: () => void }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const rows = ROWS.map(({ label, Icon, go }) => ({
    label: t(label),
    Icon,
    iconSize: 18,
    onPress: () => {
      dispatch(go());
      onClose();
    },
  }));
  // The height is a fixed number for the two rows above and does not grow with `ROWS`.
  return <MenuSheet rows={rows} height={125} color={mainColor} onClose={onClose} />;
}

/** Back to the feed for an editor that was opened there; else the choice of where to go. The tip stays as it is. */
export function LeaveButton() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  // Only whether there is a `sourcePage` counts, not which one. The label, the icon and the press
  // all test it, and must agree, or the button would announce one thing and do another.
  const { sourcePage } = useTipEdition();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const press = () => {
    // The keyboard goes first on both ways, so that it does not stay up over the menu or the next
    // page.
    dismissKeyboard();
    if (sourcePage) dispatch(goToFlux());
    else setMenuOpen(true);
  };
  return (
    <>
      <OpacityTouchable
        accessibilityLabel={t(sourcePage ? 'global-user:quit' : 'global-user:menu-bar.title')}
        onPress={press}
        style={styles.button}
      >
        {sourcePage ? (
          <ExitIcon fill={mainColor} style={styles.exit} />
        ) : (
          <MenuIcon fill={mainColor} style={styles.menu} />
        )}
      </OpacityTouchable>
      {isMenuOpen && <TipsEditPopupMenu onClose={() => setMenuOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  button: { width: 60, height: '100%', alignItems: 'center', justifyContent: 'center' },
  exit: { width: 21, height: 21 },
  menu: { width: 40, height: 40 },
});
