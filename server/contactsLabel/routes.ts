/*
 * Serves a user's contact labels, which are named lists of employee ids, and resolves a mix of
 * labels, organisations and people into employees. The label routes go through labelsOf, which
 * returns the live array kept in the world's slice, so changing it or a label in it needs no save
 * step. asRecord looks the ids up when answering, so the stored labels hold no copies of people.
 */
import { membersBelow, personEntry } from '../addressBook/entries';
import { type Employee, employeesOf, findEmployee } from '../company/employees';
import { organizationById } from '../company/organizations';
import { type Account, type Call, type Feature, ok, refuse, type World } from '../types';

interface Label {
  code: string;
  name: string;
  /** User codes of the members. */
  members: string[];
}

/**
 * The names are searched as one text, and the result follows the order of employeesOf, not that of
 * the names.
 */
const named = (world: World, names: string) =>
  employeesOf(world)
    .filter(({ displayName }) => names.includes(displayName))
    .map(({ id }) => id);

/** Most people keep a label or two. */
const startingLabels = (world: World, { id }: Account): Label[] => [
  { code: `${id}-1`, name: '项目例会', members: named(world, '韩东升 蒋晓雯 章建平 彭海涛') },
  { code: `${id}-2`, name: '羽毛球搭子', members: named(world, '唐子昂 高远 柳青') },
];

function labelsOf({ world, user }: Call): Label[] {
  const all = world.slice('contactLabels', () => new Map<string, Label[]>());
  // Starting labels are stored at the first call. A user who deletes them all keeps an empty
  // array, which ?? accepts, so they do not come back.
  const own = all.get(user!.id) ?? startingLabels(world, user!);
  all.set(user!.id, own);
  return own;
}

const asRecord = (world: World, { code, name, members }: Label) => ({
  code,
  name,
  count: members.length,
  list: members.flatMap((id) => findEmployee(world, id) ?? []).map(personEntry),
});

const contactsLabel: Feature = ({ on }) => {
  on('TROfficeApi', 'GET ContactsLabel/GetList', (call) =>
    ok(labelsOf(call).map((label) => asRecord(call.world, label))),
  );

  on('TROfficeApi', 'POST ContactsLabel/Save', (call) => {
    const { Code, Name, Persons = [] } = call.body ?? {};
    const labels = labelsOf(call);
    if (!Name) return refuse('标签名不能为空');
    // A label's own code is left out of the comparison, so it can be saved with new members under
    // its unchanged name.
    if (labels.some(({ code, name }) => name === Name && code !== Code))
      return refuse('标签名已存在，请换一个');
    // The Set drops a person who was picked twice.
    const members = [...new Set<string>(Persons.map((person: any) => String(person.userCode)))];
    const label = labels.find(({ code }) => code === Code);
    if (label) Object.assign(label, { name: Name, members });
    else labels.push({ code: crypto.randomUUID(), name: Name, members });
    return ok();
  });

  on('TROfficeApi', 'GET ContactsLabel/DeleteByCode', (call) => {
    const labels = labelsOf(call);
    const at = labels.findIndex(({ code }) => code === call.query.code);
    if (at < 0) return refuse('标签不存在');
    labels.splice(at, 1);
    return ok();
  });

  on('TROfficeApi', 'GET ContactsLabel/GetDetailsByCode', (call) => {
    const bears = ({ members }: Label) => members.includes(call.query.userCode);
    const records = (labels: Label[]) => labels.map((label) => asRecord(call.world, label));
    const labels = labelsOf(call);
    return ok({
      isChoice: records(labels.filter(bears)),
      noChoice: records(labels.filter((label) => !bears(label))),
    });
  });

  on('TROfficeApi', 'POST ContactsLabel/SeetingUserLabelInfo', (call) => {
    const { userCode, choice = [] } = call.body ?? {};
    const chosen = new Set(choice.map(({ code }: Label) => code));
    for (const label of labelsOf(call)) {
      // Taking the user out before adding them again prevents double entries; a chosen label lists
      // them last, and one not chosen loses them.
      const rest = label.members.filter((id) => id !== userCode);
      label.members = chosen.has(label.code) ? [...rest, userCode] : rest;
    }
    return ok();
  });

  on('TROfficeApi', 'POST AddressBook/ConvertToUser', (call) => {
    const { world, body } = call;
    const persons = (body as Array<Record<string, string>>).flatMap(({ Type, Code }): Employee[] => {
      if (Type === 'Orgization') return organizationById(Code) ? membersBelow(world, Code) : [];
      const label = Type === 'Label' ? labelsOf(call).find(({ code }) => code === Code) : undefined;
      // A code that matches no label of the user is tried as an employee id; if nobody has it, it
      // adds nothing.
      return (label?.members ?? [Code]).flatMap((id) => findEmployee(world, id) ?? []);
    });
    // The Set compares object references, so somebody reached through both a label and an
    // organisation appears once if both lead to the same object.
    return ok([...new Set(persons)].map(personEntry));
  });
};
export default contactsLabel;
