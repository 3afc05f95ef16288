import { openScreen } from './screen';

interface Question {
  title?: string;
  text: string;
  /** From left to right; the last one is the main one. */
  buttons: string[];
}

/** The position of the pressed button; the first one when the user goes back. */
export function askUser({ title, text, buttons }: Question): Promise<number> {
  const answer = openScreen<number>('dialog', (screen) => (
    <>
      {title && <h2>{title}</h2>}
      <p>{text}</p>
      <footer>
        {buttons.map((button, index) => (
          <button type="button" key={button} onClick={() => screen.finish(index)}>
            {button}
          </button>
        ))}
      </footer>
    </>
  ));
  return answer.catch(() => 0);
}

export const tell = (title: string, text: string) => askUser({ title, text, buttons: ['知道了'] });
