import { color } from '@app/services/theme';

/** The library's pages have their titles in bold, and red stars. */
export const boldTitle = { fontWeight: 'bold' } as const;
export const star = color.questionnaireText;
