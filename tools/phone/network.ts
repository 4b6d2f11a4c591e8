import { request } from 'node:http';

interface Question {
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
}

interface Answer {
  readonly status: number | undefined;
  readonly headers: object;
  readonly content: Buffer;
}

/** The played phone's own client. Node's `fetch` never ends a long answer once the app has put its globals in place. */
export const ask = (url: string, { body, ...question }: Question = {}): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const asking = request(url, question, (answer) => {
      const pieces: Buffer[] = [];
      answer.on('data', (piece) => pieces.push(piece));
      answer.on('error', reject);
      answer.on('end', () =>
        resolve({ status: answer.statusCode, headers: answer.headers, content: Buffer.concat(pieces) }),
      );
    });
    asking.on('error', reject).end(body);
  });
