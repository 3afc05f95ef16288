import type { Call } from '../types';
import { appOrigin } from '../webApps/pages';
import type { Complaint } from './complaints';

function filesOf(call: Call) {
  const base = `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/`;
  return [
    { fileName: '现场照片.jpg', fileType: 'jpg', path: `${base}Files/picture.svg` },
    { fileName: '处理依据.pdf', fileType: 'pdf', path: `${base}Workflow/rules.pdf?name=处理依据.pdf` },
  ];
}

const genderOf = ({ contactName }: Pick<Complaint, 'contactName'>) =>
  contactName.endsWith('女士') ? '女' : '男';

export const informationOf = (call: Call, { houseType, ...complaint }: Complaint) => ({
  houseInfo: {
    projectName: complaint.projectName,
    propertyType: houseType ? '住宅' : '办公',
    practicalStage: complaint.stageName,
    predictedHouseNo: complaint.houseNo,
    predictedBuildingNo: complaint.buildingName,
    practicalBuildingNo: complaint.buildingName,
    predictedHouseNoFullName: `${complaint.projectName}${complaint.stageName}${complaint.buildingName}${complaint.houseNo}`,
    area: complaint.stageName,
    positionType: '租区',
    buildingFloorName: `${complaint.stageName}12层`,
    tenantName: '青禾设计事务所',
    positionExplain: '12层东侧办公区，靠近货梯厅',
  },
  demandInfo: {
    demandContent: complaint.demand,
    appealContent: '三天内给出处理方案，并告知完成时间。',
    compensation: 0,
    replyDate: complaint.receiveDate.slice(0, 10),
    submitFiles: filesOf(call),
    replyFiles: [],
  },
  contactInfo: {
    receptionDate: complaint.receiveDate,
    complaintSource: '客服热线',
    agentName: complaint.creator,
    complaintWay: '来电',
    customerEmotion: '平和',
    ownerRelation: '本人',
    ownerName: complaint.contactName,
    contactName: complaint.contactName,
    contactPhone: '138 0000 1024',
    gender: genderOf(complaint),
    jobNumber: complaint.jobNumber,
    receptionType: '投诉',
    contactType: '租户联系人',
    organization: '青禾设计事务所',
    organizatioRelation: '行政负责人',
  },
});

const talk = ({ code, contactName, receiveDate }: Complaint) => ({
  code: `${code}-R1`,
  customerName: contactName,
  phone: '138 0000 1024',
  communicator: '何静',
  createTime: receiveDate.slice(0, 16),
});
/** By class of task; 0 is that of offices and shops. */
const advices = [
  '滤网清洗后温度仍高，建议检查风口风量并加装一台分体机。',
  '建议先做淋水试验确认渗漏点，再重新打胶。',
  '建议由项目客服经理回访，并每天告知业主进度。',
  '建议开放东侧临时车位，并与街道协商夜间路侧停车。',
];
const adviceOn = ({ tasks: [task] }: Complaint) => advices[task?.complainType ?? 1];
const advice = (complaint: Complaint) => ({
  code: `${complaint.code}-R3`,
  proposer: '方伟民',
  createTime: complaint.receiveDate.slice(0, 16),
  content: adviceOn(complaint),
});
const upgradeText = '同一问题两次报修仍未解决。';

export function recordsOf(complaint: Complaint) {
  const { code, receiveDate, tasks } = complaint;
  const classes = tasks.map(({ complainType }) => complainType);
  const works = {
    code: `${code}-R2`,
    constructor: '恒筑工程',
    supplier: '',
    duration: 2,
    expectedTotalCost: 1800,
  };
  const upgrade = {
    code: `${code}-R4`,
    agent: '何静',
    createTime: receiveDate.slice(0, 16),
    content: upgradeText,
  };
  return {
    communicationRecord: [talk(complaint)],
    projectImplementRecord: classes.includes(1) ? [works] : [],
    professionAdviceRecord: classes.length ? [advice(complaint)] : [],
    complaintUpgradeRecord: classes.includes(2) ? [upgrade] : [],
  };
}

export const commercialRecordsOf = (complaint: Complaint) => ({
  communicationRecordCollection: [talk(complaint)],
  serviceExecRecordCollection: [
    {
      code: `${complaint.code}-R2`,
      executive: '罗一鸣',
      sign: complaint.contactName,
      execTime: complaint.receiveDate.slice(0, 10),
      execResult: '已清洗滤网并调高送风量',
    },
  ],
  professionAdviceRecordConllection: [advice(complaint)],
  overdueRecordCollection: [
    {
      noticeUser: '周屿',
      upgradeTime: '48小时',
      noticeRole: '项目客服经理',
      noticeTime: complaint.receiveDate.slice(0, 10),
      explain: '配件到货晚于计划，已与租户约定周五上午更换，期间提供移动空调。',
    },
  ],
});

export function recordDetails(call: Call, complaint: Complaint) {
  const files = filesOf(call);
  const day = complaint.receiveDate.slice(0, 10);
  const person = {
    contactName: complaint.contactName,
    sexName: genderOf(complaint),
    contactMode: '138 0000 1024',
  };
  return {
    communication: {
      basicInfo: {
        ...talk(complaint),
        contactPhone: '138 0000 1024',
        communicateWay: '电话',
        planReplyDate: day,
      },
      result: {
        problemContent: complaint.tasks[0]?.problemDescribe ?? '咨询处理进度',
        complaintContent: complaint.demand,
        customerDemand: '尽快上门',
        customerSubmitFiles: files,
      },
    },
    project: {
      maintainPlan: {
        name: '拆除旧胶后重新打胶，淋水试验合格后恢复墙面',
        planStartTime: day,
        duration: 2,
        files,
      },
      constructorInfo: [{ spaceLayout: '客厅', problemCatgory: '外墙渗漏', name: '恒筑工程' }],
      partMaterialInfo: [
        { name: '耐候密封胶', price: 38, amount: 6, supplier: '安固建材' },
        { name: '外墙腻子', price: 52, amount: 2 },
      ],
      implementRecordInfo: [
        { constructor: '恒筑工程', invoiceTime: day, actualCompletionTime: day, acceptanceFiles: files },
        { constructor: '恒筑工程', invoiceTime: day },
      ],
      acceptanceInfo: { createTime: day, signature: complaint.contactName, feedback: '满意', files },
    },
    advice: { createTime: day, presenter: '方伟民', content: adviceOn(complaint), files },
    upgrade: {
      abstract: { content: upgradeText, files },
      treatmentScheme: { content: '由项目总牵头处理。' },
    },
    commercialCommunication: {
      ...person,
      communicateTime: day,
      communicator: '何静',
      communicateContent: '空调温度偏高',
      organizationCustomerName: '青禾设计事务所',
    },
    commercialAdvice: {
      ...person,
      receptionContent: '下午温度过高',
      proposer: '方伟民',
      content: adviceOn(complaint),
      flies: files,
    },
    commercialService: {
      ...person,
      executive: '罗一鸣',
      execTime: day,
      execResult: '已处理',
      resultFiles: files,
    },
  };
}
