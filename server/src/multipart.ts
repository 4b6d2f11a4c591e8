import type { FastifyRequest } from 'fastify';

/** The fields of a form; each file as its name and its text. */
export async function readMultipart(request: FastifyRequest, content: Buffer): Promise<object> {
  const headers = { 'content-type': request.headers['content-type'] ?? '' };
  // The project's types describe a phone's forms, which cannot be listed; Node's can.
  const form: Iterable<[string, string | File]> = Object(
    await new Response(new Uint8Array(content), { headers }).formData(),
  );
  const fields = [...form].map(async ([name, value]) => [
    name,
    typeof value === 'string' ? value : { name: value.name, text: await value.text() },
  ]);
  return Object.fromEntries(await Promise.all(fields));
}
