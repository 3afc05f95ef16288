/*
 * Shows the running mini program as a page in a dialog and controls that dialog from outside
 * React. The container holds the program; ProgramPage follows it through onProgramChange and draws
 * either known contents or the developer tools. openProgram ties the screen to the program in both
 * directions: when the program ends the screen finishes, and when the screen fails the program is
 * ended. In between, hideProgram and returnToProgram close and reopen the same dialog, with a
 * button on the page as the way back.
 */
import { useState, useSyncExternalStore } from 'react';
import { openScreen } from '../../screen';
import { raiseStatusStrip } from '../../statusStrip';
import { callApp, exitProgram, onProgramChange, runningProgram, tellApp } from './container';
import { type Contents, contentsOf } from './contents';
import { programNames, sampleCalls } from './samples';
import './program.css';

/**
 * Matches anywhere in a name and in any case, so accessToken is masked as well.
 */
const secret = /authorization|token|pwd|password/i;

/** Fields of the launch as a person may see them. */
function fieldsOf({ query = {}, ...params }: Record<string, any>): Array<[string, string]> {
  const shown = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
  // The query is laid flat beside the other parameters and wins where both have the same name.
  return Object.entries({ ...params, ...query })
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => [name, secret.test(name) ? '••••••' : shown(value)]);
}

const Sign = ({ label, shape, onPress }: { label: string; shape: string; onPress: () => void }) => (
  <button type="button" className="program-sign" aria-label={label} onClick={onPress}>
    <svg viewBox="0 0 24 24" width="20" height="20" fill="none" stroke="currentColor" strokeWidth="2">
      <title>{label}</title>
      <path d={shape} strokeLinecap="round" />
    </svg>
  </button>
);

/** Pages whose button was pressed, by their user and day. */
const done = new Set<string>();

function Screen({ contents, user }: { contents: Contents; user?: string }) {
  const { title, action, sections } = contents;
  // The date is part of the key, so the button can be pressed again the next day, and another user
  // has a button of their own.
  const pressed = [user, title, new Date().toDateString()].join();
  // The state is lost when the screen goes away. The set outside the component outlives it, so a
  // reopened page still shows its button as pressed, until the app is loaded anew.
  const [isDone, setDone] = useState(done.has(pressed));
  const press = () => {
    // The set remembers for the next opening, the state draws the change now; React doesn't notice
    // the set.
    done.add(pressed);
    setDone(true);
  };
  // Facts of the action replace those of the page only after the press, and only if the action has
  // some.
  const facts = (isDone && action?.facts) || contents.facts;
  // The row earned by the press; it goes on top of the first section alone.
  const newest = isDone && action?.row ? [action.row] : [];
  return (
    <>
      <section className="program-head">
        <h2>{title}</h2>
        {facts.map((fact) => (
          <p key={fact}>{fact}</p>
        ))}
        {action && (
          <button type="button" disabled={isDone} onClick={press}>
            {isDone ? action.done : action.text}
          </button>
        )}
      </section>
      {sections.map((section, at) => (
        <section key={section.title}>
          <strong>{section.title}</strong>
          {[...(at ? [] : newest), ...section.rows].map(([name, note, side]) => (
            <div className="program-row" key={name}>
              <span>
                {name}
                <small>{note}</small>
              </span>
              <em>{side}</em>
            </div>
          ))}
        </section>
      ))}
    </>
  );
}

function ProgramPage() {
  const program = useSyncExternalStore(onProgramChange, runningProgram);
  // The program can end while the page is still mounted, before the screen is finished.
  if (!program) return null;
  const { appId, params, hideTitle, exchanges } = program;
  const name = programNames[appId] ?? '小程序';
  const contents = contentsOf(appId, params.page);
  // The latest matching exchange counts, so the channel buttons speak to the test channel asked
  // for last.
  const channel = exchanges.findLast(({ isOwn, value }) => isOwn && value?.api === 'rn-test-channel');
  return (
    <div className="program">
      <header>
        <h1>{hideTitle ? '' : name}</h1>
        <div>
          <Sign label="最小化" shape="M6 12h12" onPress={hideProgram} />
          <Sign label="退出小程序" shape="M7 7l10 10M17 7L7 17" onPress={exitProgram} />
        </div>
      </header>
      <main>
        {contents && <Screen contents={contents} user={params.query?.userid} />}
        {(import.meta.env.DEV || !contents) && (
          <details className="program-tools" open={!contents}>
            <summary>开发者工具</summary>
            <dl>
              <div>
                <dt>{name}</dt>
                <dd>{appId}</dd>
              </div>
              {fieldsOf(params).map(([field, value]) => (
                <div key={field}>
                  <dt>{field}</dt>
                  <dd>{value}</dd>
                </div>
              ))}
            </dl>
            <nav>
              {sampleCalls.map(({ title, ...request }) => (
                <button
                  type="button"
                  className="program-call"
                  key={title}
                  onClick={() => callApp({ miniAppId: appId, ...request })}
                >
                  {title}
                </button>
              ))}
              {channel && (
                <>
                  <button
                    type="button"
                    className="program-call"
                    onClick={() => tellApp(channel.id, { testCount: exchanges.length })}
                  >
                    通道消息
                  </button>
                  <button
                    type="button"
                    className="program-call"
                    onClick={() => tellApp(channel.id, { testCount: -1 })}
                  >
                    关闭通道
                  </button>
                </>
              )}
            </nav>
            <ol>
              {exchanges.map(({ isOwn, value }, index) => (
                <li key={index} data-own={isOwn}>
                  {JSON.stringify(value)}
                </li>
              ))}
            </ol>
          </details>
        )}
      </main>
    </div>
  );
}

/**
 * Looked up anew on each call, as no reference to the dialog is kept. It is missing when no
 * program is drawn.
 */
const holder = () => document.querySelector('.program')?.closest('dialog');

/** The app's own screens come before the program, which stays within reach. */
export function hideProgram() {
  const dialog = holder();
  // Also keeps a second call from adding a second button.
  if (!dialog?.open) return;
  // Closes the dialog without calling exitProgram, so hiding alone doesn't end the program here.
  dialog.close();
  const back = document.createElement('button');
  back.className = 'program-back';
  back.textContent = '返回小程序';
  back.addEventListener('click', returnToProgram);
  document.body.append(back);
}

export function returnToProgram() {
  // Goes first, so the button disappears even if there is no dialog left to return to.
  document.querySelector('.program-back')?.remove();
  const dialog = holder();
  if (!dialog || dialog.open) return;
  dialog.showModal();
  // Has to follow showModal, which puts the dialog in the browser's top layer, above what was
  // there before.
  raiseStatusStrip();
}

export async function openProgram() {
  if (!runningProgram()) return;
  // Subscribes before the screen opens, so an end during the opening isn't missed. Changes while a
  // program still runs are ignored; the first one without a program unsubscribes and resolves.
  const isGone = new Promise<void>((resolve) => {
    const stop = onProgramChange(() => {
      if (runningProgram()) return;
      stop();
      resolve();
    });
  });
  await openScreen<void>('page', (screen) => {
    // Covers every way the program can end, including its own close button, which only calls
    // exitProgram.
    void isGone.then(() => screen.finish());
    return <ProgramPage />;
  }).catch(exitProgram);
  // A program that ends while hidden would otherwise leave its button on the page with nothing
  // behind it.
  document.querySelector('.program-back')?.remove();
}
