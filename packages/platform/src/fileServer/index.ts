import StaticServer from '@dr.pogodin/react-native-static-server';
import { isIos } from '../device';
import { oneAtATime } from './oneAtATime';

export const serveFolder = oneAtATime(async (folder, port) => {
  // The name comes out of an archive, and the library writes it between quotes into the server's settings as it is.
  if (/["\\\n]/.test(folder)) throw new Error('A folder of this name can’t be served');
  // It listens on loopback only. An iPhone closes the port of an app in the background: it is opened again on return.
  const server = new StaticServer({ fileDir: folder, port, stopInBackground: isIos() });
  const stop = () => server.stop();
  try {
    await server.start();
  } catch (error) {
    // Else it would try again at each return from the background.
    await stop();
    throw error;
  }
  return { address: `http://localhost:${port}`, stop };
});
