/*
 * Shows the buttons in the design's colours and in the states that tend to break them: disabled,
 * loading, too long a text, no colours given. The samples are plain elements built from the
 * design, except for the one that must prove how often a press gets through; that one counts in
 * its own state and is the only one here with an `onPress`.
 */
import { useState } from 'react';
import { ActionButton, type ActionButtonProps } from '../buttons/ActionButton';
import { Button } from '../buttons/Button';
import { CloseButton } from '../buttons/CloseButton';
import { HeaderBackButton } from '../buttons/HeaderBackButton';
import { LinkButton } from '../buttons/LinkButton';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { RoundIconButton } from '../buttons/RoundIconButton';
import { SearchIcon } from '../icons/icons';
import { TagIcon } from '../icons/TagIcon';
import { Text } from '../text/Text';
import type { Family } from './family';

/**
 * Shows the number of presses that reached `onPress`. The spread comes first, so the caller's
 * `onPress` would be replaced, while `debounceTime` and the colours pass through. With a
 * `debounceTime` of 1000, a quick double press should move the text from 'Pressed: 0' to 'Pressed:
 * 1', not to 2.
 */
function CountingButton({ text, ...props }: ActionButtonProps) {
  const [count, setCount] = useState(0);
  return <ActionButton {...props} text={`${text}: ${count}`} onPress={() => setCount(count + 1)} />;
}

export const buttons: Family = {
  title: 'Buttons',
  // Background and text colours are taken in pairs, main with main and secondary with secondary,
  // so the words stay readable when the design changes. The width of 220 forces the long text to
  // run out of room, which a free width might never do.
  controls: ({ mainColor, mainColorText, secondaryColor, secondaryColorText }) => ({
    ActionButton: {
      'in the main colour': <ActionButton text="Continue" bgColor={mainColor} textColor={mainColorText} />,
      'with an icon': (
        <ActionButton
          text="Search"
          Icon={SearchIcon}
          bgColor={secondaryColor}
          textColor={secondaryColorText}
        />
      ),
      'without colours': <ActionButton text="Not now" />,
      disabled: <ActionButton text="Continue" bgColor={mainColor} textColor={mainColorText} disabled />,
      'a text too long': (
        <ActionButton
          text="Share this capsule with everyone in your group"
          bgColor={mainColor}
          textColor={mainColorText}
          btnStyle={{ width: 220 }}
        />
      ),
      'acts once for a double press': (
        <CountingButton text="Pressed" debounceTime={1000} bgColor={mainColor} textColor={mainColorText} />
      ),
    },
    Button: {
      'with a label': <Button label="Log in" bgColor={mainColor} textColor={mainColorText} />,
      'with long words': (
        <Button label="Benutzerkonten zusammenführen" bgColor={mainColor} textColor={mainColorText} />
      ),
      loading: <Button label="Log in" isLoading bgColor={mainColor} mainColor={mainColorText} />,
      disabled: <Button label="Log in" disabled bgColor={mainColor} textColor={mainColorText} />,
    },
    RoundIconButton: {
      large: (
        <RoundIconButton
          Icon={SearchIcon}
          accessibilityLabel="Search"
          btnColor={mainColor}
          iconColor={mainColorText}
        />
      ),
      small: (
        <RoundIconButton
          small
          Icon={SearchIcon}
          accessibilityLabel="Search"
          btnColor="white"
          iconColor={mainColor}
        />
      ),
    },
    LinkButton: {
      plain: <LinkButton text="Forgot your password?" textColor={mainColor} />,
    },
    CloseButton: { 'in the main colour': <CloseButton design={{ mainColor }} /> },
    HeaderBackButton: { 'in the main colour': <HeaderBackButton color={mainColor} /> },
    RippleTouchable: {
      'around a row': (
        <RippleTouchable style={{ flexDirection: 'row', gap: 10, padding: 14, alignItems: 'center' }}>
          <TagIcon fill={mainColor} />
          <Text>Press and hold me</Text>
        </RippleTouchable>
      ),
    },
  }),
};
