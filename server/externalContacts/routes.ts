/*
 * Serves a user's outside contacts and labels: search, detail, saving and deleting. Every route
 * reaches the data through `own`, which needs a user on the call, and changes the arrays of that
 * book in place. Contacts leave through asRecord, which turns the stored picture id into a link.
 */
import { spellingsOf } from '../company/letters';
import { type Call, type Feature, ok, refuse } from '../types';
import { bookOf, type Entry, sectionsOf } from './book';

const own = ({ world, user }: Call) => bookOf(world, user!);

const downloads = 'to/TRPlatApi/MobileBusiness/FileDownService/down/file?parment=';

/**
 * An empty photo stays empty instead of becoming a link without a file id. The spread makes a
 * copy, so the stored entry keeps the bare id.
 */
const asRecord = ({ origin, root }: Call, entry: Entry) => ({
  ...entry,
  photo: entry.photo && `${origin}${root}/${downloads}${entry.photo}`,
});

/** Whose name holds the text, and who has at least one of the labels. */
function found(call: Call) {
  const { index = 0, psize = 15, name = '', label = '' } = call.body ?? {};
  // Blank parts must go: a contact without labels splits into one empty text, so a blank here
  // would match just those contacts. Dropped, an empty label text means no filter at all.
  const labels = String(label)
    .split(',')
    .map((each) => each.trim())
    .filter(Boolean);
  // An empty text is contained in every spelling, so it does not narrow the search.
  const wanted = String(name).toLowerCase();
  // Labels are compared whole, and one match is enough: a contact with 供应商,投标单位 is found by either
  // of them.
  const hasLabel = (entry: Entry) => entry.label.split(',').some((each) => labels.includes(each));
  // Paging comes after both filters, so index 1 with psize 15 takes matches 15 to 29.
  // GetListDatav1 makes its sections from that page alone, so one letter may appear on two pages.
  return own(call)
    .entries.filter((entry) => spellingsOf(entry.name).some((each) => each.includes(wanted)))
    .filter((entry) => !labels.length || hasLabel(entry))
    .slice(index * psize, (index + 1) * psize)
    .map((entry) => asRecord(call, entry));
}

const textsIn = (values: unknown) => (Array.isArray(values) ? values.map(String) : []);

function save(call: Call) {
  const { entries } = own(call);
  if (!Array.isArray(call.body)) return refuse('联系人有误');
  // An entry without a code counts as new; one with a code must already be in the book.
  const isKnown = ({ code }: Entry) => !code || entries.some((entry) => entry.code === code);
  // The whole list is checked before the first change, so one unknown code leaves the book as it
  // was.
  if (!call.body.every(isKnown)) return refuse('联系人不存在');
  for (const sent of call.body) {
    const { name = '', company = '', position = '', address = '', mark = '', label = '', photo = '' } = sent;
    // An entry is built anew from what was sent and replaces the old one entirely: a field left
    // out becomes empty, not kept. Phones and emails that are not lists become empty lists.
    const entry: Entry = {
      code: sent.code || crypto.randomUUID(),
      ...{ name, company, position, address, mark, label, photo },
      phones: textsIn(sent.phones),
      emails: textsIn(sent.emails),
    };
    const at = entries.findIndex(({ code }) => code === entry.code);
    if (at < 0) entries.push(entry);
    else entries[at] = entry;
  }
  return ok();
}

/** People outside the group whom a user knows, and the labels that the user gives them. */
const externalContacts: Feature = ({ on }) => {
  on('TROfficeApi', 'POST ContactsLabel/GetListDatav1', (call) => ok(sectionsOf(found(call))));
  on('TROfficeApi', 'POST ContactsLabel/GetListData', (call) => ok(found(call)));
  on('TROfficeApi', 'GET ContactsLabel/GetExtrContactDetail', (call) => {
    // Despite its name, userID is compared with the contact's code.
    const entry = own(call).entries.find(({ code }) => code === call.query.userID);
    return entry ? ok(asRecord(call, entry)) : refuse('联系人不存在');
  });
  on('TROfficeApi', 'POST ContactsLabel/AddExContact', save);
  on('TROfficeApi', 'GET ContactsLabel/DelExtrContact', (call) => {
    const { entries } = own(call);
    const at = entries.findIndex(({ code }) => code === call.query.code);
    if (at < 0) return refuse('联系人不存在');
    entries.splice(at, 1);
    return ok();
  });

  const asLabel = (label: { code: string; name: string }) => ({ ...label, labelType: 0, default: false });
  on('TROfficeApi', 'GET ContactsLabel/GetLabels', (call) => ok(own(call).labels.map(asLabel)));
  on('TROfficeApi', 'POST ContactsLabel/AddLabel', (call) => {
    const name = String(call.body?.label ?? '');
    const { labels } = own(call);
    // Names are unique within one user's labels, which matters because contacts refer to labels by
    // name and not by code.
    if (!name || labels.some((label) => label.name === name)) return refuse('标签名为空或已存在');
    const label = { code: crypto.randomUUID(), name };
    labels.push(label);
    return ok(asLabel(label));
  });
  on('TROfficeApi', 'POST ContactsLabel/DeleteLabel', (call) => {
    const { labels } = own(call);
    const at = labels.findIndex(({ code }) => code === call.body?.id);
    if (at < 0) return refuse('标签不存在');
    labels.splice(at, 1);
    return ok();
  });
};
export default externalContacts;
