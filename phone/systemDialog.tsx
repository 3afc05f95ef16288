import { openScreen } from './screen';

interface Question {
  title?: string;
  text: string;
  /** From left to right; the last one is the main one. */
  buttons: string[];
  /** It is about the phone, and may come over the lock and the sign-in. */
  isForAnybody?: boolean;
}

/** The position of the pressed button; undefined when the user goes back, or can't be asked now. */
export function answerTo({ title, text, buttons, isForAnybody }: Question): Promise<number | undefined> {
  const answer = openScreen<number>(
    'dialog',
    (screen) => (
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
    ),
    isForAnybody,
  );
  return answer.catch(() => undefined);
}

/** The same; without an answer it is the first button. */
export const askUser = async (question: Question) => (await answerTo(question)) ?? 0;

export const tell = (title: string, text: string) => askUser({ title, text, buttons: ['知道了'] });
