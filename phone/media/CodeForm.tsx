import type { FormEvent } from 'react';
import { readCode } from './codes';
import { chooseFiles } from './systemChooser';

interface CodeFormProps {
  /** Height of the area that a code is held into; the form stands below it. */
  below: number;
  read: (text: string) => void;
}

/** Where no camera is, a code comes as the text that it holds, or as a picture. */
export function CodeForm({ below, read }: CodeFormProps) {
  const readTyped = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const text = String(new FormData(event.currentTarget).get('code')).trim();
    if (text) read(text);
  };
  const readPicture = async () => {
    const [file] = await chooseFiles({ accept: 'image/*' }).catch(() => []);
    if (file) read(await createImageBitmap(file).then(readCode, () => ''));
  };
  return (
    <form onSubmit={readTyped} style={{ top: `calc(50% + ${below / 2 + 12}px)` }}>
      <input name="code" placeholder="输入码中的文字" autoComplete="off" />
      <button type="submit">识别</button>
      <button type="button" onClick={readPicture}>
        图片
      </button>
    </form>
  );
}
