/** What the user has walked in a day or a week. */
export interface SportInfo {
  steps: number;
  thumbs: number;
  rankInCompany: number;
  rankInDepartments: DepartmentRank[];
}

interface DepartmentRank {
  departName: string;
  rank: number;
}

export interface SportDepartment {
  departmentId: string;
  departmentName: string;
}

export interface RankPage {
  list: RankEntry[];
  /** Of the whole ranking. */
  total: number;
  /** The user's own place. */
  rankNum: number;
}

export interface RankEntry {
  id: string;
  name: string;
  steps: number;
  thumbs: number;
  /** By the user. */
  isThumbed: boolean;
}

/** What all the days have come to. Days that there are none of come as the year 1. */
export interface SportAchievement {
  startDate?: string;
  totalDays?: number;
  /** Kilometres. */
  distance?: number;
  totalSteps?: number;
  topStep?: number;
  topStepDate?: string;
}

export interface WeekSteps {
  weekStart: string;
  weekEnd: string;
  steps: number;
}

export interface SportBadge {
  name: string;
  isReceive: boolean;
  imgReceieved: string;
  imgNotReceieved: string;
  dateReceieve?: string;
}

/** A badge that the user has not heard of yet. */
export interface NewBadge {
  name: string;
  imgUrl: string;
}
