/** Columns by table, in their order. They hold texts, so that codes keep their zeros, unless another type is named. */
const columns = {
  DRCCheckAndAcceptTable:
    'taskCode taskCodeNet userCode taskName awaitForUpdate:integer=0 houseCode saleRecordCode inspectionUserCode inspectionUserName checkDate editDate checkIsDone:integer taskStatus:integer=1 cityName projectName stageAreaName forecastHouseName actualHouseName customerCode customerName propertyTypeCode propertyTypeName waterRead gasRead electricRead customerSign customerSignRoot',
  DRCSpaceLayResult:
    'userCode taskCode uuid oneSpaceLayCode oneSpaceLayName twoSpaceLayCode twoSpaceLayName oneAcceptanceCode oneAcceptanceName twoAcceptanceCode twoAcceptanceName threeAcceptanceCode threeAcceptanceName acceptCode acceptName remark isSaved:integer',
  DRCProblemDescribeNew: 'userCode taskCode uuid code name isSaved:integer',
  DRCImgList: 'userCode taskCode uuid fileCode fileRoot localRoot fileType isSaved:integer',
  DRCReviewProjectDetails:
    'taskCode taskCodeNet userCode taskName awaitForUpdate:integer=0 taskStatus:integer=1 cityName projectName stageAreaName forecastHouseName actualHouseName customerCode customerName propertyTypeCode propertyTypeName houseCode saleRecordCode reviewCheckDate reinspectionUserCode reinspectionUserName editDate customerSign customerSignRoot',
  DRCReinspectionInfo:
    'userCode taskCode problemCode problemReviewReinspectionState remark spaceLayCode spaceLayName firstAcceptCode firstAcceptName secondAcceptCode secondAcceptName thirdAcceptCode thirdAcceptName fileRoot checkRemark isSaved:integer',
  DRCReviewImg: 'userCode taskCode imgTaskCode problemCode fileCode fileRoot fileType isSaved:integer',
  DRCReviewProblemDescribe: 'userCode taskCode problemCode code name isSaved:integer',
  DRCSpaceLayout: 'spaceLayoutInCode spaceLayoutOutCode currentDate',
  DRCSpaceLayoutIn: 'spaceLayoutInCode code:key name',
  DRCSpaceLayoutOut: 'spaceLayoutOutCode code:key name',
  DRCCheckItemTable: 'parentCode code name currentDate problem',
  DRCCheckProblemDescribe: 'parentCode code name',
  /** Signatures that the server has, though not yet what they were signed for. */
  DRCSentSignature: 'localRoot:key fileRoot',
} as const;

export type RoomTable = keyof typeof columns;
export const roomTables = Object.keys(columns) as RoomTable[];

const types: Record<string, string> = {
  integer: 'integer',
  'integer=0': 'integer DEFAULT 0',
  'integer=1': 'integer DEFAULT 1',
  key: 'text PRIMARY KEY',
};

export const creations = Object.entries(columns).map(([table, list]) => {
  const typed = list.split(' ').map((column) => {
    const [name, type = ''] = column.split(':');
    return `${name} ${types[type] ?? 'text'}`;
  });
  return `CREATE TABLE IF NOT EXISTS ${table} (${typed.join(', ')})`;
});

/** First inspections, and those that look again at what the first one found. */
export const CHECK = 0;
export const REVIEW = 1;
export type TaskKind = typeof CHECK | typeof REVIEW;

/** `taskStatus` on the phone. Whatever is saved for a task sets it back to the first one. */
export const IN_PROGRESS = 1;
/** Its record was sent, and whether it has arrived is not known. */
export const SENT = 2;
/** The same, though the server had finished the task before: its lists will not tell either. */
export const RESENT = 3;

/** What is kept of a task: its own row first, then what was found. */
export const tablesOf: Record<TaskKind, readonly [RoomTable, ...RoomTable[]]> = {
  [CHECK]: ['DRCCheckAndAcceptTable', 'DRCSpaceLayResult', 'DRCProblemDescribeNew', 'DRCImgList'],
  [REVIEW]: ['DRCReviewProjectDetails', 'DRCReinspectionInfo', 'DRCReviewImg', 'DRCReviewProblemDescribe'],
};

const [ofReview, ...found] = tablesOf[REVIEW];
/** Phones may still have re-inspections from when all those of one house shared a key. */
export const separations = [
  'CREATE TABLE IF NOT EXISTS DRCReviewSource (userCode text, taskCode text, taskCodeNet text)',
  ...found.map(
    (table) =>
      `UPDATE ${table} AS own SET taskCode = own.taskCode || source.taskCodeNet FROM DRCReviewSource AS source
        WHERE source.taskCode = own.taskCode AND source.userCode = own.userCode`,
  ),
  `UPDATE ${ofReview} SET taskCode = taskCode || taskCodeNet WHERE taskCode = houseCode || saleRecordCode`,
  'DROP TABLE DRCReviewSource',
];
