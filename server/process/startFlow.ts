import dayjs from 'dayjs';
import { accountsOf } from '../company/accounts';
import type { Call } from '../types';
import { type Flow, flowsOf, UNREAD } from './flows';

interface Application {
  programName: string;
  /** What it is about, behind the name of the applicant. */
  subject: string;
  fields: Record<string, string>;
  /** User ids, in the order in which they approve. */
  approvers: string[];
  /** Who is only told. */
  told?: string[];
}

/** An application as a flow: with the applicant, with who approves first, and with who is told. */
export function startFlow(
  { world, user }: Call,
  { programName, subject, fields, approvers, told = [] }: Application,
) {
  const time = dayjs(world.now()).format('YYYY-MM-DDTHH:mm:ss');
  const resourceID = `${programName}-${crypto.randomUUID()}`;
  const title = `${user!.displayName}的${programName}：${subject}`;
  const [first, second = first] = approvers;
  const give = (id: string | undefined, list: Flow['list'], nextId: string) => {
    const account = accountsOf(world).find((each) => each.id === id);
    if (!account || (list !== 'running' && id === user!.id)) return;
    flowsOf(world, account).unshift({
      taskID: `${resourceID}-${account.id}-${list}`,
      list,
      taskTitle: title,
      title,
      programName,
      resourceID,
      deliverTime: time,
      readTime: list === 'running' ? time : UNREAD,
      enabled: true,
      IsDeploy: false,
      DeloyTips: '',
      collection: 0,
      drafterId: user!.id,
      sheet: { fields, nextId },
    });
  };
  give(user!.id, 'running', first);
  give(first, 'task', second);
  for (const id of told) if (id !== first) give(id, 'notice', first);
}
