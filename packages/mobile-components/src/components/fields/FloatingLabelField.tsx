import { type ReactNode, type Ref, useEffect, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { NO_OUTLINE } from '../design/noOutline';
import { FONT } from '../text/font';

interface FloatingLabelFieldProps
  extends Omit<TextInputProps, 'style' | 'placeholder' | 'onFocus' | 'onBlur'> {
  readonly label: string;
  readonly labelColor?: string;
  /** Stands at the right end. */
  readonly children?: ReactNode;
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** Reaches the input. */
  readonly ref?: Ref<TextInput>;
}

/** A field for dark grounds: its label makes room above as soon as one types. */
export function FloatingLabelField({
  label,
  labelColor = 'white',
  value,
  onChangeText,
  children,
  containerStyle,
  ...input
}: FloatingLabelFieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  // Without a value from outside the field keeps what is typed.
  const [typed, setTyped] = useState('');
  const text = value ?? typed;
  const isRaised = isFocused || text !== '';
  const height = useAnimationValue(isRaised ? 1 : 0);
  useEffect(() => {
    Animated.timing(height, {
      toValue: isRaised ? 1 : 0,
      duration: 150,
      useNativeDriver: hasNativeDriver,
    }).start();
  }, [height, isRaised]);

  const move = {
    transform: [
      { translateY: height.interpolate({ inputRange: [0, 1], outputRange: [0, -22] }) },
      { scale: height.interpolate({ inputRange: [0, 1], outputRange: [1, 0.75] }) },
    ],
  };
  return (
    <View style={[styles.field, containerStyle]}>
      <Animated.Text
        aria-hidden
        allowFontScaling={false}
        numberOfLines={1}
        style={[FONT, styles.label, { color: labelColor }, move]}
      >
        {label}
      </Animated.Text>
      <TextInput
        autoCapitalize="none"
        autoCorrect={false}
        accessibilityLabel={label}
        allowFontScaling={false}
        underlineColorAndroid="transparent"
        selectionColor="white"
        value={text}
        onChangeText={(next) => {
          setTyped(next);
          onChangeText?.(next);
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        // Browsers don't know the newer property.
        blurOnSubmit={input.submitBehavior !== 'submit'}
        {...input}
        style={styles.input}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderBottomWidth: 2,
    borderBottomColor: 'white',
  },
  label: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 9,
    fontSize: 17,
    lineHeight: 22,
    transformOrigin: 'left center',
    pointerEvents: 'none',
  },
  input: {
    ...FONT,
    flex: 1,
    minWidth: 0,
    height: 40,
    padding: 0,
    fontSize: 17,
    color: 'white',
    // The line shows where one types.
    ...NO_OUTLINE,
  },
});
