import { uuidGenerator } from '../tools/uuidGenerator';
import { refusalIn } from './businessReply';
import { HttpTransfer } from './HttpTransfer';

interface PictureForm {
  url: string;
  /** On the phone. */
  path: string;
  /** Of the path, without a dot. */
  ending: string;
  /** What the part says of itself. */
  type: string;
  /** What goes along. */
  fields: Record<string, string>;
}

/** Sends one picture as a form of its own. Whether the server has it. */
async function sendPicture({ url, path, ending, type, fields }: PictureForm): Promise<boolean> {
  const name = `${await uuidGenerator.getRandomUUID()}.${ending}`;
  return new Promise((resolve) => {
    const form = { ...fields, sourceFile: { uri: path, name, type } };
    void new HttpTransfer().upload(url, form, (error, reply) =>
      resolve(!error && !!reply && !refusalIn(reply, { changes: true, mayLackState: true })),
    );
  });
}

const SENT = '已上传';
const FAILED = '未上传';

interface SendingOptions {
  /** Gets how far each picture is, whenever that has changed: for the marks over them. */
  tell: (marks: string[]) => void;
  /** The places of those to send, when the server has the others already. */
  places?: readonly number[];
  /** Each waits for the one before; absent: all at the same time. */
  isOneByOne?: boolean;
}

/** Sends the pictures of a record, before the record that names them. Gives the places of those that failed. */
export async function sendPictures(
  pictures: readonly PictureForm[],
  { tell, places = [...pictures.keys()], isOneByOne }: SendingOptions,
): Promise<number[]> {
  const marks = pictures.map<string>((_, at) => (places.includes(at) ? '等待上传' : SENT));
  const mark = (at: number, text: string) => {
    marks[at] = text;
    tell([...marks]);
  };
  const send = async (at: number) => {
    mark(at, '正在上传');
    mark(at, (await sendPicture(pictures[at])) ? SENT : FAILED);
  };
  if (isOneByOne) for (const at of places) await send(at);
  else await Promise.all(places.map(send));
  return places.filter((at) => marks[at] === FAILED);
}

/** Once nothing is sent any more, only what went wrong is worth a mark. */
export const marksOfFailed = (count: number, failed: readonly number[]) =>
  Array.from({ length: count }, (_, at) => (failed.includes(at) ? FAILED : undefined));
