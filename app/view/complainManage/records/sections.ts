/*
 * Describes which fields the detail pages show, as data and not as markup. Small text tables are
 * parsed once, when the module loads, into lines with a label, a reader and a kind. Sections then
 * tie such lines to the part of the answer they read, either a named part, the whole record or a
 * list of entries.
 */
import { type RecordFileEntry, type RecordLine, section } from '@app/components/records';
import { fieldOf } from '../complaints';

type Fields = Record<string, any>;
type Kind = 'plain' | 'text' | 'wide' | 'files';

/** `label field` or `label field kind`, a line each. */
const lines = (table: string): RecordLine<Fields>[] =>
  table
    .trim()
    .split('\n')
    .map((line) => {
      // Splits at single spaces, so labels can't hold one and a fourth word would be dropped. '性别
      // gender' has no kind, while '是否为匿名投诉 anonymous wide' gets the kind wide.
      const [label, field, kind] = line.trim().split(' ');
      // The field is read when a record is given, not while the table is parsed.
      const value = (record: Fields) => fieldOf(record, field);
      // The cast hides a mistyped kind from the compiler, so check new rows against the Kind type
      // by hand.
      return { label, value, kind: kind as Kind } as RecordLine<Fields>;
    });

/**
 * For answers whose fields lie flat on the record, so several sections can read the same object.
 */
const whole = (data: Fields) => data;
/**
 * For answers grouped into named parts. A part that is missing comes out as undefined.
 */
const part = (name: string) => (data: Fields) => data[name] as Fields | Fields[];

/**
 * The line break after the opening quote does no harm, as the text is trimmed before it is split.
 */
const house = `
  项目名称 projectName
  房屋用途 propertyType
  实测期区 practicalStage
  预测房号 predictedHouseNo
  预测楼号 predictedBuildingNo
  实测楼号 practicalBuildingNo
  预测房号全称 predictedHouseNoFullName
  实测房号全称 practicalHouseNoFullName`;

const contact = `
  接待时间 receptionDate
  投诉来源 complaintSource
  经办人员 agentName
  是否为匿名投诉 anonymous wide
  投诉方式 complaintWay
  客户情绪 customerEmotion
  与业主关系 ownerRelation
  业主姓名 ownerName
  业主非首选联系方式 ownerOtherPhone wide
  联系人姓名 contactName
  联系方式 contactPhone
  性别 gender
  证件类型 idType
  证件号码 idNumber
  集中入住期工单 concentrateCheckin wide
  工单号 jobNumber
  接待类型 receptionType
  回访类型 returnVisitState`;

/**
 * The extra text lands right behind the customer's appeal without a break of its own, so it must
 * begin with '\n'. The default empty text adds no row.
 */
const demand = (compensation = '') => `
  请求内容 demandContent text
  客户诉求 appealContent text${compensation}
  客户要求答复时间 replyDate wide
  客户提交文件 submitFiles files
  客户答复文件 replyFiles files`;

/**
 * Only this table asks for the compensation row; the commercial one calls demand without it.
 */
export const residentialInformation = [
  section('房产信息', part('houseInfo'), lines(house)),
  section('请求信息', part('demandInfo'), lines(demand('\n  客户要求赔偿金额 compensation wide'))),
  section('联系人信息', part('contactInfo'), lines(contact)),
];

export const commercialInformation = [
  section(
    '房产信息',
    part('houseInfo'),
    lines(`
      项目名称 projectName
      期区 area
      位置类型 positionType
      楼座楼层 buildingFloorName
      租户名称 tenantName text
      位置说明 positionExplain text`),
  ),
  section('请求信息', part('demandInfo'), lines(demand())),
  section(
    '联系人信息',
    part('contactInfo'),
    lines(`
      接待时间 receptionDate
      投诉来源 complaintSource
      经办人员 agentName
      投诉方式 complaintWay
      客户情绪 customerEmotion
      联系人姓名 contactName
      联系方式 contactPhone
      性别 gender
      联系人类型 contactType
      机构客户名称 organization
      联系人与机构客户关系 organizatioRelation wide`),
  ),
];

/**
 * The last two sections read the same part, `result`. The second of them has no title and sets the
 * files apart from the texts.
 */
export const communication = [
  section(
    '联系人信息',
    part('basicInfo'),
    lines(`
      沟通时间 createTime
      沟通人员 communicator
      计划答复时间 planReplyDate
      与业主关系 ownerRelation
      沟通方式 communicateWay
      客户情绪 customerEmotion
      沟通对象 customerName
      联系方式 contactPhone
      性别 gender`),
  ),
  section(
    '沟通情况',
    part('result'),
    lines(`
      沟通问题内容 problemContent text
      投诉内容 complaintContent text
      客户诉求 customerDemand text
      客户要求赔偿金额 compensation wide
      是否提交补偿申请 submitCompensation wide
      是否提交预警 submitWarning`),
  ),
  section(
    undefined,
    part('result'),
    lines(`
      客户提交文件 customerSubmitFiles files
      答复提交文件 replySubmitFiles files`),
  ),
];

/** A block for each entry. */
const list = (title: string, name: string, entryLines: RecordLine<Fields>[]) =>
  section(title, (data: Fields) => (data[name] ?? []) as Fields[], entryLines, '暂无内容');
/**
 * Takes the arguments of list, so a missing name also gives no entries and the text 暂无内容, and then
 * marks the section as spaced.
 */
const spaced = (...table: Parameters<typeof list>) => ({ ...list(...table), isSpaced: true });

/**
 * Mixes parsed rows with handwritten ones where a row needs more than the text form can say:
 * duration is turned into text, with a missing one as '', and `empty` can only be set on an
 * object. A handwritten value may be a function or just a field name, as with the supplier.
 */
export const projectImplementation = [
  section('维修方案信息', part('maintainPlan'), [
    ...lines(`
      维修方案 name text
      预计开始时间 planStartTime
      预计结束时间 planEndTime`),
    { label: '历时工时', value: ({ duration }: Fields) => String(duration ?? ''), empty: ' ' },
    { label: '附件', kind: 'files', value: ({ files }: Fields) => files as RecordFileEntry[] },
  ]),
  list(
    '施工方信息',
    'constructorInfo',
    lines(`
      空间布局 spaceLayout
      问题分类 problemCatgory text
      问题描述 problemDescribe text
      合同 contractName
      施工方 name`),
  ),
  spaced('部品材料信息', 'partMaterialInfo', [
    ...lines(`
      部品材料信息 name text
      单价 price
      数量 amount
      合同号 contractNo`),
    { label: '供货商', value: 'supplier', empty: ' ' },
  ]),
  spaced(
    '实施记录信息',
    'implementRecordInfo',
    lines(`
      施工方 constructor text
      发单日期 invoiceTime
      实际完成时间 actualCompletionTime
      复验时间 reviewTime
      复验人员 reviewer
      复验文件 acceptanceFiles files`),
  ),
  section(
    '验收信息',
    part('acceptanceInfo'),
    lines(`
      验收时间 createTime text
      业主/委托人签字 signature
      验收反馈 feedback
      业主/委托人验收意见 opinion text
      验收文件 files files`),
  ),
];

/**
 * One flat record, so the lines read it directly and the section needs no title.
 */
export const advice = [
  section(
    undefined,
    whole,
    lines(`
      意见填写时间 createTime text
      意见提出人 presenter text
      填写的意见 content text
      附件 files files`),
  ),
];

/**
 * The third argument is the label of the attachments; the field is `files` in each part. '摘要附件'
 * becomes the row '摘要附件 files files', that is label, field and kind.
 */
const upgradePart = (title: string, name: string, files: string) =>
  section(title, part(name), [{ kind: 'paragraph', value: 'content' }, ...lines(`${files} files files`)]);

export const upgrade = [
  upgradePart('事件摘要', 'abstract', '摘要附件'),
  upgradePart('重大影响分析', 'impactAnalyze', '重大影响附件'),
  upgradePart('处理方案', 'treatmentScheme', '处理方案附件'),
];

/**
 * Short tables are written in one line, with '\n' between the rows.
 */
export const commercialCommunication = [
  section('基本信息', whole, lines('沟通时间 communicateTime\n沟通人员 communicator')),
  section('沟通情况', whole, lines('沟通问题内容 communicateContent text\n沟通情况 communicateResults text')),
  section(
    '联系人信息',
    whole,
    lines(`
      联系人 contactName
      性别 sexName
      联系方式 contactMode
      联系人类型 contactTypeName
      机构客户名称 organizationCustomerName
      联系人与机构客户关系 contactsOrganizationName wide`),
  ),
];

/**
 * Shared by the advice and service tables, so a change here shows on both pages.
 */
const person = '联系人 contactName text\n性别 sexName text\n联系方式 contactMode text';

export const commercialAdvice = [
  section('联系人信息', whole, lines(person)),
  section(
    '投诉信息',
    whole,
    lines(`
      投诉内容 receptionContent text
      客户诉求 customerAppeal text
      客户提交文件 submitFiles files
      答复文件 replyFiles files`),
  ),
  section(
    '意见信息',
    whole,
    lines(`
      意见填写时间 finishTime text
      意见提出人 proposer text
      填写意见 content text
      附件 flies files`),
  ),
];

/**
 * All four sections read the same flat record; the split serves the headings alone.
 */
export const commercialService = [
  section('基本信息', whole, lines(person)),
  section('执行内容', whole, lines('问题分类 problemCategory text\n问题描述 problemDescribe text')),
  section(
    '执行记录',
    whole,
    lines(`
      服务执行人 executive text
      执行日期 execTime text
      实际完成时间 finishTime text`),
  ),
  section(
    '执行结果',
    whole,
    lines(`
      投诉人签字 sign text
      投诉人结果意见 execResult text
      结果文件 resultFiles files`),
  ),
];
