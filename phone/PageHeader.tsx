import type { ReactNode } from 'react';

interface Props {
  title: string;
  onBack: () => void;
  /** Buttons at the right. */
  children?: ReactNode;
}

/** Top of the phone's own pages. */
export const PageHeader = ({ title, onBack, children }: Props) => (
  <header className="phone-header">
    <button type="button" className="phone-header-back" aria-label="返回" onClick={onBack}>
      <svg viewBox="0 0 24 24" width="24" height="24" fill="none" stroke="currentColor" strokeWidth="2">
        <title>返回</title>
        <path d="M15 5l-7 7 7 7" strokeLinecap="round" strokeLinejoin="round" />
      </svg>
    </button>
    <h1>{title}</h1>
    <div>{children}</div>
  </header>
);
