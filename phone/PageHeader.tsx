import type { ReactNode } from 'react';

interface Props {
  title: string;
  onBack: () => void;
  /** Buttons at the right. */
  children?: ReactNode;
}

/** Top of the phone's own pages, with the look of the app's navigation bar. */
export const PageHeader = ({ title, onBack, children }: Props) => (
  <header className="phone-header">
    <button type="button" className="phone-header-back" aria-label="返回" onClick={onBack}>
      <svg viewBox="0 0 44 44" width="44" height="44" fill="none" stroke="currentColor" strokeWidth="3.2">
        <title>返回</title>
        <path d="M29.5 9l-13 13 13 13" strokeLinecap="round" strokeLinejoin="round" />
      </svg>
    </button>
    <h1>{title}</h1>
    <div>{children}</div>
  </header>
);
