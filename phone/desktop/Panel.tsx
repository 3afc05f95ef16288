import { type FormEvent, useId, useState } from 'react';
import type { PanelAction, PanelField } from '../panel';

function PictureField({ name, label }: PanelField) {
  const [file, setFile] = useState('');
  return (
    <label className="desk-picture">
      <input
        type="file"
        accept="image/*"
        name={name}
        onChange={(event) => setFile(event.target.files?.[0]?.name ?? '')}
      />
      {file || label}
    </label>
  );
}

const ChoiceField = ({ name, label, choices = {} }: PanelField) => (
  <label className="desk-text">
    <span>{label}</span>
    <select name={name}>
      {Object.entries(choices).map(([words, value]) => (
        <option key={value} value={value}>
          {words}
        </option>
      ))}
    </select>
  </label>
);

function InputField({ name, label, value, kind, suggest }: PanelField) {
  const [suggestions, setSuggestions] = useState<string[]>([]);
  const list = useId();
  return (
    <label className={`desk-${kind ?? 'text'}`}>
      <span>{label}</span>
      <input
        name={name}
        defaultValue={value}
        autoComplete="off"
        inputMode={kind === 'number' ? 'decimal' : 'text'}
        list={suggest && list}
        onFocus={() => suggest && setSuggestions(suggest())}
      />
      {suggest && (
        <datalist id={list}>
          {suggestions.map((text) => (
            <option key={text} value={text} />
          ))}
        </datalist>
      )}
    </label>
  );
}

function AnyField(field: PanelField) {
  if (field.kind === 'picture') return <PictureField {...field} />;
  return field.choices ? <ChoiceField {...field} /> : <InputField {...field} />;
}

function Action({ title, fields = [], buttons }: PanelAction) {
  const [problem, setProblem] = useState('');
  const run = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const pressed = (event.nativeEvent as SubmitEvent).submitter as HTMLButtonElement;
    const values = Object.fromEntries(new FormData(event.currentTarget));
    setProblem('');
    try {
      await buttons[pressed.value](values);
    } catch (error) {
      setProblem(String((error as Error).message));
    }
  };
  return (
    <form onSubmit={run}>
      <h2>{title}</h2>
      <div className="desk-fields">
        {fields.map((field) => (
          <AnyField key={field.name} {...field} />
        ))}
      </div>
      <footer className="desk-buttons">
        {Object.keys(buttons).map((button) => (
          <button type="submit" className="desk-action" key={button} value={button}>
            {button}
          </button>
        ))}
      </footer>
      {problem && <p>{problem}</p>}
    </form>
  );
}

/** What the person at the desk can do for the phone: hold a code before it, carry it somewhere ... */
export const Panel = ({ actions }: { actions: PanelAction[] }) => (
  <aside>
    {actions.map((action) => (
      <Action key={action.title} {...action} />
    ))}
  </aside>
);
