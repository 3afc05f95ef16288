import type { QuestionnaireDraft } from './draft';

/** What each step of writing a questionnaire gets. */
export interface StepProps {
  draft: QuestionnaireDraft;
  change: (changed: Partial<QuestionnaireDraft>) => void;
  /** Counted from 1. */
  goTo: (currentPage: number) => void;
}
