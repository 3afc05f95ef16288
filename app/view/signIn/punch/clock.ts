import { dateText } from '@app/services/tools/days';

/** 2024年03月5日 08:52 */
export const longTime = (at: Date) => dateText(at, 'YYYY年MM月D日 HH:mm');

/** From four in the morning to noon people come, otherwise they go. */
export const isComing = (at: Date) => at.getHours() >= 4 && at.getHours() < 12;
