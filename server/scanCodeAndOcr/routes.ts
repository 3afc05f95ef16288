import type { Call, Feature, World } from '../types';
import { readCard } from './card';
import { coverCode } from './coverCode';
import { readInvoice } from './invoice';
import { readLines } from './reader';
import { whiten } from './whiten';

const tokensOf = (world: World) => world.slice('recognition', () => new Set<string>());

const failure = (error_code: number, error_msg: string) => ({ error_code, error_msg });

/** What the service can make of a picture's lines. */
const kinds: Record<string, (lines: string[]) => unknown> = {
  general_basic: (lines) => (lines.length ? lines.map((words) => ({ words })) : undefined),
  business_card: readCard,
  vat_invoice: readInvoice,
};

async function recognise({ world, path, query, body }: Call) {
  if (!tokensOf(world).has(query.access_token)) return failure(1, 'The token is not valid');
  const read = kinds[path.split('/').pop()!];
  if (!read) return failure(2, 'There is no such kind');
  const photo = Buffer.from(String(body?.image ?? ''), 'base64');
  const page = await whiten(photo).catch(() => undefined);
  if (!page) return failure(3, 'The picture cannot be read');
  const words_result = read(await readLines(await coverCode(page)));
  return words_result ? { words_result } : failure(4, 'Nothing was recognised');
}

/**
 * Another company's service reads texts; the staff alone gets a token for it. The group's own one cleans photographed
 * pages.
 */
const recognition: Feature = ({ on, open }) => {
  on('TextRecognition', 'GET oauth/2.0/token', ({ world }) => {
    const access_token = crypto.randomUUID();
    tokensOf(world).add(access_token);
    return { access_token };
  });
  open('TextRecognition', 'POST rest/2.0/ocr/v1/*', recognise);
  on('TRPlatApi', 'POST FileService/api/images/post', async ({ files }) => {
    const page = await whiten(Buffer.from(await files.image.arrayBuffer()));
    return page.toString('base64');
  });
};
export default recognition;
