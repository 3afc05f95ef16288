import type { PhoneContact } from '@app/services/native/types';

type Row = [
  family: string,
  given: string,
  mobile: string,
  company?: string,
  jobTitle?: string,
  email?: string,
];

const rows: Row[] = [
  ['陈', '思远', '139 1024 6680', '远洲建筑设计院', '主任设计师', 'chensiyuan@example.com'],
  ['方', '雅琴', '138 0571 2296'],
  ['高', '建国', '136 8810 4527', '恒通园林工程公司', '项目经理'],
  ['何', '晓燕', '159 2107 3345', '明诚律师事务所', '律师', 'hexiaoyan@example.com'],
  ['李', '明', '137 6402 9981'],
  ['刘', '海涛', '186 1173 0562', '安信工程监理', '总监理工程师'],
  ['欧阳', '静', '188 0296 7713', '汇景酒店管理', '大客户经理', 'ouyangjing@example.com'],
  ['孙', '伟', '135 5028 6174'],
  ['王', '妈妈', '133 9087 4410'],
  ['吴', '佩佩', '150 6633 2098', '启明广告传媒', '客户总监'],
  ['张', '三', '131 2266 5809', '城投材料供应', '销售', 'zhangsan@example.com'],
  ['赵', '立新', '185 7740 1136'],
];

/** Who a new phone knows. */
export const contactSamples = rows.map(
  ([familyName, givenName, number, company, jobTitle, email], index): PhoneContact => ({
    recordID: String(index + 1),
    familyName,
    givenName,
    company,
    jobTitle,
    phoneNumbers: [{ label: 'mobile', number }],
    emailAddresses: email ? [{ label: 'work', email }] : [],
    postalAddresses: [],
  }),
);
