import { useState } from 'react';
import './toggle.css';

interface Props {
  title: string;
  start: boolean;
  onChange: (isOn: boolean) => void;
}

/** A row with a switch, on the phone's own settings pages. */
export function Toggle({ title, start, onChange }: Props) {
  const [isOn, setOn] = useState(start);
  const change = () => {
    setOn(!isOn);
    onChange(!isOn);
  };
  return (
    <button type="button" role="switch" aria-checked={isOn} className="toggle" onClick={change}>
      {title}
      <em />
    </button>
  );
}
