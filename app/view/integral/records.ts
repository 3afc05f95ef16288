/** A colleague in the ranking by points. */
export interface RankingEntry {
  userCode: string;
  name: string;
  total: number;
  likeTotal: number;
  myIsLike: boolean;
}

/** One of the user's own goals for each day. */
export interface GoalEntry {
  id: string;
  /** At most six characters. */
  title: string;
  /** Ticked off, on the day that is asked about. */
  completed: boolean;
  isReminder?: boolean;
  /** "HH:mm", or with seconds. */
  reminderTime?: string;
}

/** What became of the goals of a day. */
export interface GoalCalendarDay {
  /** Year, month and day with hyphens between them; zeros may be missing. */
  dayGoalDate: string;
  /** 0 none of them was ticked off, 1 some, 2 all. */
  allGoalsCompleted: 0 | 1 | 2;
  goals: GoalEntry[];
}
