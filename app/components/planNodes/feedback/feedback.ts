import type { Problem } from '@app/components/form/problems';
import { dateText } from '@app/services/tools/days';
import dayjs from 'dayjs';

/** What is reported on a node. Dates are moments, as they are sent. */
export interface Feedback {
  /** 0 in progress, 1 expected to be late, 2 finished. */
  status: number;
  realStartTime?: string;
  /** Only sent with a delay. */
  expectedEnd?: string;
  description: string;
  /** On the phone. */
  images: string[];
}

export const EXPECTS_DELAY = 1;
const IS_DONE = 2;

/** The moment that a server's date without a zone stands for here; the first one that is a date. */
export function momentOf(...dates: (string | undefined)[]): string | undefined {
  const date = dayjs(dates.find((each) => dateText(each)) ?? null);
  return date.isValid() ? date.toISOString() : undefined;
}

export function feedbackProblem(report: Feedback, plannedEnd?: string): Problem | undefined {
  const { status, expectedEnd, description, images } = report;
  if (status === EXPECTS_DELAY && dateText(expectedEnd) <= dateText(plannedEnd))
    return { text: '预计完成时间需大于计划完成时间', at: 'expectedEnd' };
  if (!description) return { text: '请将情况说明填写完整', at: 'description' };
  if (status === IS_DONE && !images.length) return { text: '请选择图片以供上传', at: 'images' };
  return undefined;
}
