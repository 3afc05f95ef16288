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
export async function sendPicture({ url, path, ending, type, fields }: PictureForm): Promise<boolean> {
  const name = `${await uuidGenerator.getRandomUUID()}.${ending}`;
  return new Promise((resolve) => {
    const form = { ...fields, sourceFile: { uri: path, name, type } };
    void new HttpTransfer().upload(url, form, (error, reply) =>
      resolve(!error && !!reply && !refusalIn(reply, { mayLackState: true })),
    );
  });
}
