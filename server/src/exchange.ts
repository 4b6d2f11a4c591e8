import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Disturbance, ReceivedRequest } from './requests';
import { Refusal, WrongRequest } from './route';

/** Opens the exchange that a request begins; the server remembers it from then on. */
export type Receive = (request: FastifyRequest, reply: FastifyReply, accountId?: string) => Exchange;

export const originOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}`;

/** One request, and the ways in which it can end. */
export class Exchange {
  readonly entry: ReceivedRequest;
  private readonly request: FastifyRequest;
  private readonly reply: FastifyReply;
  private readonly onComplaint: ((request: ReceivedRequest) => void) | undefined;

  constructor(
    request: FastifyRequest,
    reply: FastifyReply,
    accountId: string | undefined,
    onComplaint: ((request: ReceivedRequest) => void) | undefined,
  ) {
    this.request = request;
    this.reply = reply;
    this.onComplaint = onComplaint;
    this.entry = {
      method: request.method,
      path: (request.url.split('?')[0] ?? '').replace(/^\/api\/v\d/, ''),
      query: { ...(request.query ?? {}) },
      headers: request.headers,
      body: request.body,
      accountId,
      status: 200,
    };
  }

  send(status: number, answer: unknown): FastifyReply {
    this.entry.status = status;
    if (answer instanceof Uint8Array) {
      return this.reply.code(status).header('connection', 'close').type('application/pdf').send(answer);
    }
    // Links into the sample's media are written without an address.
    const text = JSON.stringify(answer ?? {}).replaceAll('{media}', `${originOf(this.request)}/media`);
    // A browser silently repeats a request that fails on a connection used before.
    return this.reply.code(status).header('connection', 'close').type('application/json').send(text);
  }

  fail(error: unknown): FastifyReply {
    if (error instanceof WrongRequest) this.complain(error.complaint);
    if (error instanceof Refusal) return this.send(error.status, error.answer);
    this.complain(error instanceof Error ? (error.stack ?? error.message) : String(error));
    return this.send(500, {});
  }

  /** Breaks the connection. */
  lose(): void {
    this.entry.status = 'lost';
    this.reply.hijack();
    this.request.raw.socket.destroy();
  }

  /** Breaks the connection while a file arrives. */
  loseMidway(): void {
    this.entry.status = 'lost';
    this.reply.hijack();
    this.reply.raw.writeHead(200, { 'Content-Length': 1000 });
    this.reply.raw.write('cut', () => this.request.raw.socket.destroy());
  }

  sendText({ status, text, type = 'application/json' }: Extract<Disturbance, { kind: 'answer' }>): void {
    this.entry.status = status;
    // Past the library, which would take the type off an answer without content.
    this.reply.hijack();
    const length = status === 204 ? {} : { 'Content-Length': Buffer.byteLength(text) };
    this.reply.raw.writeHead(status, { 'Content-Type': type, Connection: 'close', ...length }).end(text);
  }

  private complain(complaint: string): void {
    this.entry.complaint = complaint;
    this.onComplaint?.(this.entry);
  }
}
