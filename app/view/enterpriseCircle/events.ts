import type { CirclePost } from './records';

declare module '@app/services/events' {
  interface AppEvents {
    /** Likes or comments of the user's posts may have changed. */
    requestMinedata: void;
    /** The question over the whole app was answered with yes; `data` is the reason that was typed. */
    CircleDeleteDynamic: { type: number; data: string };
    /** A post has other likes, comments or texts than before: all lists that show it take what is said here. */
    circlePostChanged: Pick<CirclePost, 'id'> & Partial<CirclePost>;
    /** A post was deleted; its id. */
    circlePostGone: string;
  }
}
