import { useEffect, useState } from 'react';
import { DOUBLE_PRESS } from './pressShield';
import { TouchShield } from './TouchShield';

/**
 * Covers what has just opened: the second half of the double press that has opened it neither answers it nor puts it
 * aside.
 */
export function OpeningShield() {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <TouchShield testID="modal.shield" />;
}
