/*
 * Exports a family of gallery samples: a title and a function that turns the colours of a design
 * into elements, grouped by component and then by state. The elements are built when that function
 * is called. Nothing here keeps state between samples.
 */
import { NumberBadge } from '../badges/NumberBadge';
import { ErrorBoundary } from '../errors/ErrorBoundary';
import { FailureNotice } from '../errors/FailureNotice';
import { ClampedText } from '../text/ClampedText';
import { Text } from '../text/Text';
import type { Family } from './family';

/**
 * Long enough to be cut by the samples that clamp to one or two lines; a short text would make
 * both look alike.
 */
const LONG =
  'A good welcome takes less than ten seconds: look up, smile, greet, and let the customer speak first.';

/**
 * Throws on each render, so rendering it again after a retry fails in the same way.
 */
const Broken = () => {
  throw new Error('This drawing failed');
};

export const texts: Family = {
  title: 'Texts and badges',
  controls: ({ mainColor, mainColorText, secondaryColor, secondaryColorText }) => ({
    Text: { plain: <Text>{LONG}</Text> },
    ClampedText: {
      'one line': (
        <ClampedText numberOfLines={1} lineHeight={20}>
          {LONG}
        </ClampedText>
      ),
      'two lines': (
        <ClampedText numberOfLines={2} lineHeight={20}>
          {LONG}
        </ClampedText>
      ),
    },
    NumberBadge: {
      'one digit': <NumberBadge number={3} color={mainColor} textColor={mainColorText} />,
      'three digits': <NumberBadge number={128} color={secondaryColor} textColor={secondaryColorText} />,
    },
    ErrorBoundary: {
      'around what fails': (
        <ErrorBoundary>
          <Broken />
        </ErrorBoundary>
      ),
      'with FailureNotice as fallback': (
        <ErrorBoundary fallback={(retry) => <FailureNotice onRetry={retry} />}>
          <Broken />
        </ErrorBoundary>
      ),
      'showing the error': (
        <ErrorBoundary showError>
          <Broken />
        </ErrorBoundary>
      ),
    },
  }),
};
