import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, test, vi } from 'vitest';
import { dataURLtoFile, storeProfilePicture } from './profilePicture';

const upload = vi.hoisted(() => vi.fn());
vi.mock('@meridane/platform/uploader', () => ({ upload }));

test('a stored picture is read from the CDN; one that got no answer is not stored', async () => {
  const { server } = await openStore({ as: 'learner' });
  const answer = { signedRequest: 'x://storage.kavrimo.example/a?key', url: 'x://storage.kavrimo.example/a' };
  server.disturb('GET /user/profile/picture/signed-upload-url', { kind: 'refuse', status: 200, answer });
  upload
    .mockResolvedValueOnce({ kind: 'unanswered' })
    .mockResolvedValueOnce({ kind: 'answered', status: 204 });
  await expect(runAll(storeProfilePicture('/a.jpg'))).rejects.toMatchObject({ isNetworkError: true });
  expect(await runAll(storeProfilePicture('/a.jpg'))).toEqual(['x://cdn.kavrimo.example/a']);
  expect(upload).toHaveBeenLastCalledWith(expect.objectContaining({ url: answer.signedRequest }));
});

test('a data address becomes a file of its bytes and type', async () => {
  const file = dataURLtoFile('data:image/png;base64,AP+A', 'me.png');
  expect(file).toMatchObject({ name: 'me.png', type: 'image/png' });
  expect([...new Uint8Array(await file.arrayBuffer())]).toEqual([0, 255, 128]);
});
