import { followConnection } from '@meridane/platform/connection';
import { useEffect, useState } from 'react';

/** Whether the device has a connection; it counts as having one until it says otherwise. */
export function useConnected(): boolean {
  const [isConnected, setConnected] = useState(true);
  useEffect(() => followConnection(setConnected), []);
  return isConnected;
}
