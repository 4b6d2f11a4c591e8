/*
 * Lets requests, polling and uploads be tried by hand, each opened by a button. The screens get
 * close and note from Opener; what happens is reported through note, or counted on the screen
 * itself while polling.
 */
import { cacheFolder, makeFolder, writeText } from '@meridane/platform/files';
import { upload } from '@meridane/platform/uploader';
import { useState } from 'react';
import { tap, timer } from 'rxjs';
import { ActionButton } from '../buttons/ActionButton';
import { usePoll } from '../state/usePoll';
import { useRequest } from '../state/useRequest';
import { Text } from '../text/Text';
import type { Family } from './family';
import { type Note, Opener } from './Opener';

interface ScreenProps {
  readonly close: () => void;
  readonly note: Note;
}

/** A request that takes a second. */
const slow = (note: Note) => () => timer(1000).pipe(tap(() => note('stored')));

/**
 * There are two notes to watch for: "stored" comes from the request itself and "heard" from the
 * callback given to send. Leaving within the second shows which of them still arrive once this
 * screen is gone.
 */
function Asking({ close, note }: ScreenProps) {
  const { send, isRunning } = useRequest();
  const ask = () => send(slow(note), { complete: () => note('heard') });
  return (
    <>
      <ActionButton text={isRunning ? 'Waiting' : 'Send'} bgColor="white" onPress={ask} />
      <ActionButton text="Leave" bgColor="white" onPress={close} />
    </>
  );
}

function Polling({ close }: Pick<ScreenProps, 'close'>) {
  const [answers, setAnswers] = useState(0);
  // Each simulated reply takes 200 ms and the interval is 800 ms, together 1000.
  usePoll(() => () => timer(200), { interval: 800, onAnswer: () => setAnswers(answers + 1) });
  return (
    <>
      <Text>{`Answers: ${answers}`}</Text>
      <ActionButton text="Stop" bgColor="white" onPress={close} />
    </>
  );
}

/**
 * The steps depend on each other: the folder must exist for the file, and the file for the upload.
 * If an earlier one fails, the promise rejects and nothing is sent.
 */
async function uploadText(address: string, note: Note): Promise<void> {
  const path = `${cacheFolder()}/gallery.txt`;
  await makeFolder(cacheFolder());
  await writeText(path, 'From the gallery');
  // The file was written under a plain path, but the uploader is given a file address, hence the
  // prefix.
  const outcome = await upload({
    path: `file://${path}`,
    url: address,
    headers: { 'content-type': 'text/plain', 'x-amz-acl': 'public-read' },
    onProgress: (percentage) => note(`${percentage} %`),
  });
  // Any status counts as an answer, so a refusal with 403 would read "status 403". "no answer"
  // covers every other kind of outcome.
  note(outcome.kind === 'answered' ? `status ${outcome.status}` : 'no answer');
}

export const requests: Family = {
  title: 'Requests',
  // The two uploads differ in the signature parameter alone; file, headers and path are the same.
  controls: () => ({
    useRequest: {
      'outlives its screen': (
        <Opener text="Ask" draw={(close, note) => <Asking close={close} note={note} />} />
      ),
    },
    usePoll: { 'every second': <Opener text="Poll" draw={(close) => <Polling close={close} />} /> },
    upload: {
      signed: <Opener text="Upload" show={(_, note) => uploadText('/uploads/gallery?signature=1', note)} />,
      refused: <Opener text="Unsigned" show={(_, note) => uploadText('/uploads/gallery', note)} />,
    },
  }),
};
