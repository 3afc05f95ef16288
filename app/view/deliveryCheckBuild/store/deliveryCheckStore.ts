import { globals } from '@app/services/globals';
import type { SqlCallback, SqlRow, SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import {
  type DeliveryRecord,
  type Download,
  entered,
  idOf,
  inspectionsIn,
  type Mode,
  type QuestionRecord,
  type ServerNode,
  type TaskKey,
} from './records';

const UNITS = 'KVZDeliveryTable';
const QUESTIONS = 'KVZQuestionTable';
const SPACES = 'KVZSpaceLayoutIn';
const PROBLEMS = 'KVZProblemDescribe';
/** Pictures that the server has of units that it does not have yet. */
const SENT = 'KVZSentPicture';

const unitColumns =
  'id user_id code type checkType save projectCode projectName stageAreaCode stageAreaName houseCode saleHouseName actualHouseName deliveryStandardName structureName houseStyleName customerTypeName acceptanceName acceptanceCode acceptanceDate payWayName ownerName attorney checkInfo waterMeter waterCode electricMeter electricCode gasMeter gasCode questionList add_questionList isAgreeAcceptanceName actualAcceptanceDate isAgree ownerSignClassUrl'.split(
    ' ',
  );
const questionColumns =
  'delivery_id delivery_code code type acceptanceCategory enclosure spaceLayoutName spaceLayoutCode engineeringCategoryName engineeringCategoryCode questionDescName questionDescCode remarks acceptanceRemarks positionClassName positionClassTypeName detailsClassTypeName other rectificationRequirementCompleteDate problemState recheckRectifyDate rectificationDate rectificationRepeatDate rectificationRepeatDescribe rectificationActualCompleteDate rectificationBillDate rectificationRepairUnitName rectificationSuggest editor createTime positionClassUrl detailsClassName detailsClassUrl materialClassName materialClassURL'.split(
    ' ',
  );

const creation = (table: string, columns: readonly string[], key = '') => {
  const typed = columns.map((column) => `${column} text`);
  return `CREATE TABLE IF NOT EXISTS ${table} (${typed.join(', ')}${key && `, PRIMARY KEY (${key})`})`;
};
/** The next recheck of a unit brings the same problems. */
const QUESTION_KEY = 'code, delivery_id';
const creations = [
  creation(QUESTIONS, questionColumns, QUESTION_KEY),
  creation(UNITS, unitColumns, 'id'),
  creation(SPACES, ['user_id', 'data']),
  creation(PROBLEMS, ['user_id', 'data']),
  creation(SENT, ['delivery_id', 'address']),
  `CREATE INDEX IF NOT EXISTS KVZQuestionOfUnit ON ${QUESTIONS} (delivery_id)`,
];
/** For phones on which a problem could belong to one unit only. */
const renewal = [
  `ALTER TABLE ${QUESTIONS} RENAME TO formerQuestions`,
  creation(QUESTIONS, questionColumns, QUESTION_KEY),
  `INSERT INTO ${QUESTIONS} SELECT * FROM formerQuestions`,
  'DROP TABLE formerQuestions',
];
async function createTables() {
  const [{ count }] = await sql.rows<{ count: number }>(
    "SELECT count(*) AS count FROM sqlite_master WHERE name = ? AND sql LIKE '%code text PRIMARY KEY%'",
    [QUESTIONS],
  );
  await sql.runAsOne([...(count ? renewal : []), ...creations].map((statement) => [statement]));
}

const ownId = () => globals.userInfo?.id ?? '';

const encoded = (value: unknown) => encodeURI(JSON.stringify(value ?? []));
const decoded = (text: string) => JSON.parse(decodeURI(text || '[]'));

const textOf = (value: unknown) => (value ? String(value) : '');
const texts = (columns: readonly string[], source: Record<string, unknown>) =>
  Object.fromEntries(columns.map((column) => [column, textOf(source[column])]));

const agreements: Record<string, string> = { 是: '1', 否: '0', true: '1', false: '0' };

function createQuestionObject(question: Partial<QuestionRecord>) {
  return {
    ...texts(questionColumns, question),
    type: question.type || '0',
    enclosure: encoded(question.enclosure),
    other: encoded(question.other),
  };
}

function createDeliveryObject(record: Partial<DeliveryRecord>) {
  const { checkInfo: _, ...fields } = texts(unitColumns, record);
  return {
    ...fields,
    id: idOf(record),
    user_id: ownId(),
    type: textOf(record.type) || '0',
    checkType: textOf(record.checkType) || '0',
    save: textOf(record.save) || '0',
    attorney: encoded(record.attorney),
    questionList: encoded(record.questionList),
    add_questionList: encoded(record.add_questionList),
    isAgreeAcceptanceName:
      agreements[String(record.isAgreeAcceptanceName)] ?? textOf(record.isAgreeAcceptanceName),
    ownerSignClassUrl: textOf(record.ownerSignClassUrl || record.ownerSignClassLoadUrl),
  };
}

const questionRow = (unit: Partial<DeliveryRecord>, type: string, time: number) => {
  return (question: QuestionRecord, at: number): SqlStep =>
    sql.insertion(QUESTIONS, {
      ...createQuestionObject(question),
      type,
      delivery_id: idOf(unit),
      delivery_code: unit.code ?? '',
      createTime: `${time}${at}`,
    });
};

const questionRemoval = ({ code, delivery_id }: QuestionRecord): SqlStep => [
  `DELETE FROM ${QUESTIONS} WHERE code = ? AND delivery_id = ?`,
  [code, delivery_id],
];

const OWN_UNIT = 'id = ? AND user_id = ?';
const unitRows = (condition: string, values: unknown[]) =>
  sql.rows(`SELECT * FROM ${UNITS} WHERE ${condition}`, values).catch((error) => {
    reportError(error);
    throw new Error('KVZQuestionTable表查询失败');
  });
const ownRow = async (unit: Parameters<typeof idOf>[0]) =>
  (await unitRows(OWN_UNIT, [idOf(unit), ownId()])).at(0);
const removal = (id: string, owner: string): SqlStep[] => [
  [`DELETE FROM ${QUESTIONS} WHERE delivery_id IN (SELECT id FROM ${UNITS} WHERE ${OWN_UNIT})`, [id, owner]],
  [`DELETE FROM ${UNITS} WHERE ${OWN_UNIT}`, [id, owner]],
];

const asQuestion = (row: SqlRow) =>
  ({ ...row, enclosure: decoded(row.enclosure), other: decoded(row.other) }) as unknown as QuestionRecord;

const questionsOf = async (id: string, type: string) =>
  (
    await sql.rows(`SELECT * FROM ${QUESTIONS} WHERE delivery_id = ? AND type = ? ORDER BY createTime`, [
      id,
      type,
    ])
  ).map(asQuestion);

async function withQuestions(row: SqlRow): Promise<DeliveryRecord> {
  const [questionList, add_questionList] = await Promise.all([
    questionsOf(row.id, '0'),
    questionsOf(row.id, '1'),
  ]);
  return { ...(row as DeliveryRecord), attorney: decoded(row.attorney), questionList, add_questionList };
}

function replacement(record: Partial<DeliveryRecord>, owner = ownId()): SqlStep[] {
  const time = Math.floor(Date.now() / 1000) * 1000;
  return [
    ...removal(idOf(record), owner),
    sql.insertion(UNITS, createDeliveryObject(record)),
    ...(record.questionList ?? []).map(questionRow(record, '0', time)),
    ...(record.add_questionList ?? []).map(questionRow(record, '1', time)),
  ];
}

/** Somebody has saved the form of a unit, or its problems are no longer those that it came with. */
async function hasOwnWork(row: SqlRow) {
  if (row.save === '1' || row.checkInfo !== null) return true;
  const plain = (questions: readonly Partial<QuestionRecord>[]) =>
    JSON.stringify(
      questions.map((question) => ({
        ...createQuestionObject(question),
        type: '',
        delivery_id: '',
        delivery_code: '',
        createTime: '',
      })),
    );
  const stored = await withQuestions(row);
  return (
    plain(stored.questionList) !== plain(decoded(row.questionList)) ||
    plain(stored.add_questionList) !== plain(decoded(row.add_questionList))
  );
}

const treeIn = (table: string) => ({
  async read(): Promise<ServerNode[] | undefined> {
    const [row] = await sql.rows<{ data: string }>(`SELECT data FROM ${table} WHERE user_id = ?`, [ownId()]);
    return row && decoded(row.data);
  },
  write: (tree: readonly ServerNode[]) =>
    sql.runAsOne([
      [`DELETE FROM ${table} WHERE user_id = ?`, [ownId()]],
      sql.insertion(table, { user_id: ownId(), data: encoded(tree) }),
    ]),
});

const HANDOVER_MS = 3000;

/** The units that an inspector has on the phone. */
export const deliveryCheckStore = {
  /** For the page that opens next. It holds the database by itself, and where it does not come another window has it. */
  openDatabase: (callback?: SqlCallback) => {
    sql.hold().then(
      () => {
        setTimeout(sql.letGo, HANDOVER_MS);
        callback?.(true, '');
      },
      (error) => callback?.(false, error.message),
    );
  },
  createNoAcceptance_table: (callback?: SqlCallback) => {
    createTables().then(
      () => callback?.(true, ''),
      (error) => callback?.(false, error.message),
    );
  },

  getSpaceLayoutIn: treeIn(SPACES).read,
  addSpaceLayoutIn: treeIn(SPACES).write,
  getProblemDescribe: treeIn(PROBLEMS).read,
  addProblemDescribe: treeIn(PROBLEMS).write,

  /** Downloaded ones, or those that wait to be sent. */
  async getList(mode: Mode, isSaved: boolean) {
    const values = [ownId(), String(mode), isSaved ? '1' : '0'];
    const rows = await unitRows('user_id = ? AND type = ? AND save = ?', values);
    return Promise.all(rows.map(withQuestions));
  },

  /** What was entered for units that are neither saved nor among the listed ones. */
  async getUnlisted(mode: Mode, listed: readonly Parameters<typeof idOf>[0][]) {
    const rows = await unitRows("user_id = ? AND type = ? AND save <> '1'", [ownId(), String(mode)]);
    const ids = new Set(listed.map(idOf));
    const others = rows.filter(({ id }) => !ids.has(id));
    const isOwnWork = await Promise.all(others.map(hasOwnWork));
    return Promise.all(others.filter((_, at) => isOwnWork[at]).map(withQuestions));
  },

  async getNoAcceptance(unit: TaskKey): Promise<DeliveryRecord | undefined> {
    const row = await ownRow(unit);
    return row && withQuestions(row);
  },

  getQuestionList: (unit: TaskKey) => questionsOf(idOf(unit), '0'),
  getAddQuestionList: (unit: TaskKey) => questionsOf(idOf(unit), '1'),

  /** The unit and its problems as they stand in the record, and no others; whole or not at all. */
  addNoAcceptance: (record: Partial<DeliveryRecord>) => sql.runAsOne(replacement(record)),

  /** What the form of a unit holds. Its problems have pages of their own, which store them. */
  async keepEntries(record: DeliveryRecord) {
    if (!(await deliveryCheckStore.getNoAcceptance(record))) throw new Error('查询数据库失败');
    const row: Record<string, unknown> = createDeliveryObject(record);
    const columns = [...entered, 'save'];
    const changes = columns.map((column) => `${column} = ?`).join(', ');
    const values = columns.map((column) => row[column]);
    const before = 'checkInfo = coalesce(checkInfo, isAgreeAcceptanceName)';
    await sql.run(`UPDATE ${UNITS} SET ${changes}, ${before} WHERE ${OWN_UNIT}`, [
      ...values,
      idOf(record),
      ownId(),
    ]);
  },

  /**
   * Stores a download, except over what was entered on the phone. What another user has here and never worked on makes
   * room. Rejects when a unit found no place.
   */
  async addNoAcceptancelist(download: Download, type: Mode) {
    const fresh: SqlStep[][] = [];
    let ofOthers = 0;
    let failed = 0;
    for (const record of inspectionsIn(download, type)) {
      const [row] = await unitRows('id = ?', [idOf(record)]);
      if (!row || !(await hasOwnWork(row))) fresh.push(replacement(record, row?.user_id));
      else if (row.user_id !== ownId()) ofOthers += 1;
    }
    // Two hundred units at once take a moment, one by one half a minute.
    const isStored = await sql.runAsOne(fresh.flat()).then(
      () => true,
      () => false,
    );
    if (!isStored)
      for (const steps of fresh)
        await sql.runAsOne(steps).catch(() => {
          failed += 1;
        });
    if (failed) throw new Error(`${failed}套房屋保存失败，请检查手机存储空间`);
    if (ofOthers) throw new Error(`${ofOthers}套房屋保存失败，可能已由他人下载到本机`);
  },

  /** Under "待上传" a unit is in sight whatever the server lists. */
  setSaved: (unit: TaskKey, save: string) =>
    sql.run(`UPDATE ${UNITS} SET save = ? WHERE ${OWN_UNIT}`, [save, idOf(unit), ownId()]),

  async hasQuestion(code: string) {
    return (await sql.rows(`SELECT 1 FROM ${QUESTIONS} WHERE code = ?`, [code])).length > 0;
  },
  addQuestion: (question: QuestionRecord) =>
    sql.runAsOne([questionRemoval(question), sql.insertion(QUESTIONS, createQuestionObject(question))]),
  deleteQuestion: (question: QuestionRecord) => sql.runAsOne([questionRemoval(question)]),

  deleteNoAcceptance: (unit: TaskKey, owner = ownId()) =>
    sql.runAsOne([
      [
        `DELETE FROM ${SENT} WHERE delivery_id IN (SELECT id FROM ${UNITS} WHERE ${OWN_UNIT})`,
        [idOf(unit), owner],
      ],
      ...removal(idOf(unit), owner),
    ]),

  async sentPictures(unit: TaskKey) {
    const rows = await sql.rows<{ address: string }>(`SELECT address FROM ${SENT} WHERE delivery_id = ?`, [
      idOf(unit),
    ]);
    return new Set(rows.map(({ address }) => address));
  },
  keepSent: (unit: TaskKey, address: string) => sql.insert(SENT, { delivery_id: idOf(unit), address }),
};
