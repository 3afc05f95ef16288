/*
 * Collects pictures of a supplier's premises, licences and meeting in a form built on InvestForm,
 * which handles uploads, drafts and checks. The supplier's industries decide which rows appear and
 * what is needed. The saved record is loaded by code and filled in, and saving sends the values
 * and then leaves the step.
 */
import { rowsOf } from '@app/components/form';
import { ask } from '@app/services/request/ask';
import { InvestForm, type Needed, photos, type Values } from '../form/InvestForm';
import { hasGoods, hasWorks, type SupplierBasicRecord } from '../records';
import { investStepNavigator } from '../steps';

const { long } = rowsOf<Values>();
const isNecessary = true;

/**
 * Works and goods both get the rows on the safety permit, but only works get the row for
 * measurement results. Other suppliers see neither.
 */
const rowsFor = (types?: string) => [
  photos('companyLogoPics', '公司全景照片(含公司logo)', { fileName: '公司全景照片', isNecessary }),
  photos('companyEnvPics', '公司内部环境照片', { isNecessary }),
  photos('businessLicensePics', '营业执照、组织机构代码证、税务登记证', { fileName: '登记证', isNecessary }),
  photos('workPics', '考察人员现场核对"证照"、"合同"的工作照片', { fileName: '考察人员工作照', isNecessary }),
  photos('communicatePics', '面谈全景照片', { fileName: '面谈照片', isNecessary }),
  photos('groupPics', '双方合影照片*（在有供应商明显标识处合影）', { fileName: '合影', isNecessary }),
  photos('certificatePics', '资质证书'),
  ...(hasWorks(types) || hasGoods(types)
    ? [
        photos('safetyProductionPermit', '安全生产许可证(上传图片或填写原因)', {
          fileName: '安全生产许可证',
        }),
        long('noSafetyProductionPermitReason', '无安全生产许可证的原因', {
          placeholder: '如无生产许可证请说明原因',
          hasNoLabel: true,
          minHeight: 40,
        }),
      ]
    : []),
  photos('certificationSystemPics', '认证体系证书照片'),
  photos('awardCertificationPics', '获奖证书照片'),
  photos('otherGoodPics', '其他优秀之处照片'),
  photos('otherShortRagePics', '其他不足之处照片'),
  ...(hasWorks(types)
    ? [photos('realMeasurePics', '第三方实测实量检查结果照片', { fileName: '实测实量结果照片' })]
    : []),
];

/**
 * The first missing entry is the one told, so this order counts and not that of the rows. With
 * `communicatePics` and `workPics` both empty, the first is named, though its row is lower down.
 */
const neededByAll: readonly Needed[] = [
  ['companyLogoPics', '请上传公司全景照片'],
  ['companyEnvPics', '请上传公司内部环境照片'],
  ['businessLicensePics', '请上传营业执照、组织机构代码证、税务登记证'],
  ['communicatePics', '请上传面谈全景照片'],
  ['workPics', '请上考察人员现场核对“证照、合同” 的工作照片'],
  ['groupPics', '请上传双方合影照片'],
];

/** The supplier itself: premises, licences, and those who were there. */
export class SupplierBasicInfoPage extends InvestForm<{ code: string; industrys?: string }> {
  /**
   * Must stay above `kept`, which derives the draft's subject from it.
   */
  protected form = { code: this.props.code, industrys: this.props.industrys };
  protected kept = this.keepAs(this.form);
  protected title = '基本信息';
  protected mark = 1;
  state = this.begin({ noSafetyProductionPermitReason: '' });

  protected record = this.loaded<SupplierBasicRecord>({
    url: () => this.apis.supplyBasicInfo,
    body: () => ({ code: this.props.code }),
    // An empty code is replaced as well, not just an absent one, so a filled record always carries
    // a code if the page has one. An empty answer is passed on as it is.
    read: (data) => data && { ...data, code: data.code || this.props.code },
    arrived: this.fill,
  });

  protected rows = () => rowsFor(this.props.industrys);

  protected needed({ safetyProductionPermit }: Values): readonly Needed[] {
    const { industrys } = this.props;
    // One picture of the permit is enough. For works or goods an empty list has length 0, so the
    // written reason becomes necessary; for other suppliers neither is asked for.
    if (!(hasWorks(industrys) || hasGoods(industrys)) || safetyProductionPermit?.length) return neededByAll;
    return [...neededByAll, ['noSafetyProductionPermitReason', '安全许可证或无证原因至少填写一项']];
  }

  /**
   * `submitPop` is returned uncalled, and only once the server has accepted; a refusal rejects at
   * the `await` and the step is not left.
   */
  protected async send(body: Values) {
    await ask({ url: this.apis.supplyBasicInfo_submit, by: 'post', body });
    return investStepNavigator.submitPop;
  }
}
