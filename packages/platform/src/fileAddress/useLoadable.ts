import { useEffect, useMemo, useState } from 'react';
import { useSteadyHandler } from '../steadyHandler';
import { loadableAddress } from '.';

/** A source as a view takes it; nothing while the address of a local file is being found. */
export function useLoadable<Other>(
  source: string | Other,
  onMissing?: () => void,
): string | Other | undefined {
  const answer = useMemo(() => (typeof source === 'string' ? loadableAddress(source) : source), [source]);
  const [found, setFound] = useState<{ readonly answer: unknown; readonly address: string }>();

  const fail = useSteadyHandler(() => onMissing?.());

  useEffect(() => {
    if (!(answer instanceof Promise)) return;
    let isAsked = true;
    answer.then(
      (address) => isAsked && setFound({ answer, address }),
      () => isAsked && fail(),
    );
    return () => {
      isAsked = false;
    };
  }, [answer, fail]);

  if (!(answer instanceof Promise)) return answer;
  return found?.answer === answer ? found.address : undefined;
}
