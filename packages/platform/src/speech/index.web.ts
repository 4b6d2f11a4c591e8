import { afterNextFrame } from '../interactions';

/** Long enough to be noticed; what is read to its end later is known by then. In milliseconds. */
const STAY = 5000;

/** A live region out of sight. The first text that is said makes both, as this module is only run then. */
function createPlace(urgency: 'assertive' | 'polite'): HTMLElement | undefined {
  if (typeof document === 'undefined') return;
  const place = document.createElement('div');
  place.setAttribute('aria-live', urgency);
  place.style.cssText = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  document.body.append(place);
  return place;
}

const urgent = createPlace('assertive');
const inPassing = createPlace('polite');

/** See the phone's module. */
export function speak(text: string, isInPassing = false): void {
  const line = document.createElement('div');
  line.textContent = text;
  // A screen reader says what comes into a place that it knows, so the place is there a frame before.
  afterNextFrame(() => {
    (isInPassing ? inPassing : urgent)?.append(line);
    setTimeout(() => line.remove(), STAY);
  });
}
