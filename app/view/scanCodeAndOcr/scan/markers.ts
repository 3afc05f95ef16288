import { setting } from '@app/services/config';
import { applicationId } from '@app/services/request/headers';

const words = (name: string, madeUp: string) => setting(name, madeUp).split(',').filter(Boolean);

/** Codes may be written in capitals throughout. */
export const isWebLink = (text: string) => /^http/i.test(text);

/** Codes of the college's own learning site name one of its domains. */
export const isLearningCode = (text: string) =>
  words('learningDomains', 'learn.lanfeng,school.lanfeng').some((domain) => text.includes(domain));

/** Codes that the chat module answers: to add a person, to join a group, to sign in on a computer. */
export const isOwnCode = (text: string) => text.includes(applicationId) || text.includes('scan-tip');

/** By which the web page knows a course: its back button then leads to the work tab. */
export const courseMark = () => setting('courseMark') || 'course';

/** A link to the course platform gets the user's ticket. The host alone counts, whatever else the link names. */
export function isCourseLink(text: string): boolean {
  const domain = setting('courseDomain', 'course.lanfeng.example');
  try {
    const { protocol, hostname } = new URL(text.trim());
    return /^https?:$/.test(protocol) && (hostname === domain || hostname.endsWith(`.${domain}`));
  } catch {
    return false;
  }
}
