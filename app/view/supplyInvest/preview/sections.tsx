import { type RecordLine, type RecordSection, section } from '@app/components/records';
import { color } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';
import {
  hasGoods,
  hasWorks,
  type InvestBasicRecord,
  type InvestDetail,
  type InvestIndustry,
  SERVICES,
  type SiteVisitAchievement,
  WORKS,
} from '../records';
import type { InvestScene } from '../steps';
import { InvestPhotoRow } from './InvestPhotoRow';

/** What was found out in one industry, with its category. */
export type IndustryDetail = InvestDetail & Pick<InvestIndustry, 'type' | 'industryName' | 'industryCode'>;

type Line = RecordLine<any>;
type Value = string | ((record: any) => string | undefined);

const text = (label: string, value: Value): Line => ({ kind: 'text', label, value, empty: '' });

const paragraph = (draw: (record: any) => React.ReactNode): Line => ({ kind: 'paragraph', value: draw });

/** The field may be one of a record within: `agreement.coverPics`. */
const photos = (title: string, field: string) =>
  paragraph((record) => {
    const pictures = field.split('.').reduce((found, name) => found?.[name], record);
    return <InvestPhotoRow title={title} pictures={pictures} />;
  });

const caption = (value: Value) =>
  paragraph((record) => (
    <Text style={styles.caption}>{typeof value === 'function' ? value(record) : value}</Text>
  ));

/** A label with a longer text under it. */
const below = (label: string, field: string) =>
  paragraph((record) => (
    <Text selectable style={styles.text}>
      <Text style={styles.label}>{label}</Text>
      {`\n${record[field] ?? ''}`}
    </Text>
  ));

const only = (isShown: (record: any) => boolean, ...lines: Line[]) =>
  lines.map((line) => ({ ...line, isShown }));

const ofAll = ({ industrys = [] }: InvestBasicRecord, field: 'type' | 'industryName') =>
  industrys.map((industry) => industry[field]).join(',');

export const basics: RecordSection<InvestBasicRecord> = section(undefined, (record) => record, [
  text('供应商名称', 'name'),
  text('考察类别', (record) => ofAll(record, 'type')),
  text('行业领域', (record) => ofAll(record, 'industryName')),
  text('考察主责人', 'mainlyDutyMan'),
  text('考察小组成员', 'investedPeoples'),
  text('考察地点', 'investedAddress'),
]);

/** Of the supplier itself, which has the categories of all its industries. */
export const supplierPhotos: RecordSection<{ types: string; detail?: InvestDetail }> = section(
  undefined,
  ({ types, detail }): Record<string, any> => ({ ...detail?.supplyBasicInfo, types }),
  [
    photos('公司全景照片（含公司logo）', 'companyLogoPics'),
    photos('公司内部环境照片）', 'companyEnvPics'),
    photos('营业执照、组织机构代码证、税务登记证', 'businessLicensePics'),
    photos('考察人员现场核对“证照、合同” 的工作照片', 'workPics'),
    photos('面谈全景照片', 'communicatePics'),
    photos('双方合影照片（在有供应商明显标识处合影）', 'groupPics'),
    photos('资质证书', 'certificatePics'),
    ...only(
      ({ types }) => hasWorks(types) || hasGoods(types),
      photos('安全生产许可证', 'safetyProductionPermit'),
    ),
    ...only(
      ({ types, noSafetyProductionPermitReason: reason }) => reason && (hasWorks(types) || hasGoods(types)),
      { kind: 'paragraph', value: 'noSafetyProductionPermitReason' },
    ),
    photos('认证体系证书照片', 'certificationSystemPics'),
    photos('获奖证书照片', 'awardCertificationPics'),
    photos('其他优秀之处照片', 'otherGoodPics'),
    photos('其他不足之处照片', 'otherShortRagePics'),
    ...only(({ types }) => hasWorks(types), photos('第三方实测实量检查结果照片', 'realMeasurePics')),
  ],
);

const agreement = (at: number, field: string) => [
  caption(`近三年全国TOP30房企战略合作协议-${at}`),
  photos('封面照片', `${field}.cooperationAgreementCoverPics`),
  photos('盖章页照片', `${field}.cooperationAgreementSealPics`),
];

const contracts = section<IndustryDetail, Record<string, any>>(
  undefined,
  ({ type, supplyKPIContract: { constructionAchievements = [], completeAchievements = [] } = {} }) => [
    ...constructionAchievements.map((contract, at) => ({ ...contract, title: `在建业绩${at + 1}` })),
    ...completeAchievements.map((contract, at) => ({
      ...contract,
      title: `近三年已完成业绩${at + 1}`,
      hasAgreements: type === WORKS,
    })),
  ],
  [
    caption(({ title }) => title),
    text('合同名称', 'contractName'),
    text('项目名称', 'projectName'),
    text('合同总价', ({ contractTotalPrice = '' }) => `${contractTotalPrice} 万元`),
    text('项目规模', ({ projectScale = '' }) => `${projectScale} 万平方米`),
    photos('合同封面照片', 'contractCover'),
    photos('合同盖章页照片', 'contractSealPics'),
    ...only(
      ({ hasAgreements }) => hasAgreements,
      ...agreement(1, 'firstCooperationAgreement'),
      ...agreement(2, 'secondCooperationAgreement'),
      below('全国TOP30房企简称', 'topThirtyEnterpriseIntroduction'),
    ),
  ],
);

const isNoService = ({ type }: { type: string }) => type !== SERVICES;

const visits = (listOf: (detail: IndustryDetail) => SiteVisitAchievement[] | undefined) =>
  section<IndustryDetail, Record<string, any>>(
    undefined,
    (detail) => (listOf(detail) ?? []).map((visit) => ({ ...visit, type: detail.type })),
    [
      ...only(isNoService as any, text('合同名称', 'contractName')),
      photos('全景现场照片', 'fullScenePics'),
      photos('业绩细部照片）', 'kpiDetailPICS'),
      ...only(
        isNoService,
        photos('业绩细部较差质量或安全文明照片', 'kpiDetailBadPICS'),
        photos('考察人员业绩考察现场工作照片', 'kpiWorkingPics'),
        photos('考察人员项目现场合照（体现项目标识）', 'kpiInvestWorkingTogetherPics'),
      ),
    ],
  );

/** What each step has found out. */
export const sectionsOfSteps: Record<InvestScene, RecordSection<IndustryDetail>> = {
  kPIContract: contracts,
  constructorKPI: visits((detail) => detail.constructionAchievementsKPIList),
  completeKPI: visits((detail) => detail.completeAchievementsKPIList),
  productInvestInfo: section(undefined, (detail) => detail.productFactoryInvest, [
    photos('考察人员到厂考察现场工作照片', 'investScenesPics'),
    photos('工厂全貌照片', 'workingScenesPics'),
    photos('生产设备照片', 'produceMachinesPics'),
    photos('生产中的产品照片', 'producingPics'),
    photos('成品库房照片', 'storehousePics'),
    photos('原材料库房照片', 'materialRoomPics'),
    photos('其他优秀或不足之处照片', 'otherPics'),
  ]),
  investComment: section<IndustryDetail, Record<string, any>>(
    undefined,
    ({ type, inspectEvalute }) => ({ ...inspectEvalute, type }),
    [
      ...only(
        isNoService as any,
        below('在建业绩考察简要评价（工程专业）：', 'constructionKPIComment'),
        below('已完业绩考察简要评价（工程专业）：', 'completeKPIComment'),
      ),
      below('本次考察综合结论（考察主责人）：', 'investResult'),
    ],
  ),
};

const styles = StyleSheet.create({
  caption: { fontSize: 14, lineHeight: 20, color: color.primary },
  label: { color: color.textLevel },
  text: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
});
