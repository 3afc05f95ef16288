import { DayWatch } from '@app/components/base/daily';
import { FormPage } from '@app/components/form';
import { globals } from '@app/services/globals';
import { ask, type Change, Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { createRef, type ReactNode } from 'react';
import { hasSaid } from '../communication/log';
import { filingPages, type ProjectFiling, startOf } from '../filings';
import { type Choice, codesOf, type FilingForm, filedAs, formOf, newFiling, type Origin } from './filingForm';
import { filingRows } from './filingRows';
import { OptionListModal } from './OptionListModal';

interface FilingParams {
  /** Handed over by its openers; the page does without. */
  projectName?: string;
  /** Absent: a new filing. */
  code?: string;
  /** After it was saved. */
  onRefresh?: () => void;
}

interface BusinessType {
  id: string;
  name: string;
  fullName: string;
  /** Nothing finer follows. */
  endPoint: boolean;
  children?: BusinessType[] | null;
}

interface Known {
  filing: Partial<ProjectFiling>;
  team: Pick<ProjectFiling, 'busiGroupCode' | 'busiGroupName'>;
  types: BusinessType[];
  stages: Choice[];
}

/** What is no list was no answer: it is asked for again when the options are opened. */
const listed = <T,>(options: T[]) => (Array.isArray(options) ? options : undefined);

const finerTypes = ({ endPoint, children }: BusinessType) => (endPoint ? undefined : (children ?? []));

/** A project to file, or a filing to change. */
export class ProjectFormEditor extends FormPage<'projectRecord', FilingParams, FilingForm, Known> {
  state = this.begin(newFiling());
  private isNew = !this.props.code;
  private types = createRef<OptionListModal<BusinessType>>();
  private stages = createRef<OptionListModal<Choice>>();

  protected title = '项目报备单';
  protected sending = { text: '保存' };
  protected kept = { as: 'projectFiling', of: this.props.code };
  protected look = { labelWidth: 100, hasBars: true };
  protected failText = this.isNew ? '新增失败' : '修改失败';

  /** An answer without a filing would leave an empty form, which replaces what is stored. */
  private askForFiling = async () => {
    const filing = await ask<Partial<ProjectFiling>>({
      url: this.apis.getProjesctDetail,
      body: { establishmentRecordCode: this.props.code },
      isBare: true,
    });
    if (!filing?.projectName) throw new Refusal(undefined);
    return filing;
  };
  protected record = this.isNew
    ? undefined
    : this.loaded<Partial<ProjectFiling>>({
        from: this.askForFiling,
        arrived: (filing) => {
          this.know({ filing });
          this.fill(formOf(filing));
        },
      });

  componentDidMount() {
    this.record?.load();
    if (this.isNew) {
      this.ask<Known['team']>(this.apis.checkPermission, (team) => this.know({ team }), {
        logOnName: globals.userInfo?.logonName,
      });
    }
    this.askForTypes();
    this.askForStages();
  }

  /** The form can do without an answer until somebody taps for it. */
  private ask<T>(url: string, take: (data: T) => void, body?: object, isTapped = false) {
    const failed = isTapped ? undefined : () => {};
    this.fetch<T>({ url, body, isBare: true, take: (data) => data && take(data), failed });
  }

  private askForTypes(isTapped?: boolean) {
    const url = `${this.apis.getBusinessTypes}?establishmentRecordCode=code`;
    this.ask<BusinessType[]>(url, (types) => this.know({ types: listed(types) }), undefined, isTapped);
  }

  private askForStages(isTapped?: boolean) {
    const url = this.apis.getProjectRecordStages;
    this.ask<Choice[]>(url, (stages) => this.know({ stages: listed(stages) }), undefined, isTapped);
  }

  /** A filing stays that of whoever has made it. */
  private get origin(): Origin {
    const { filing, team } = this.state.known;
    const { id, displayName } = globals.userInfo ?? {};
    const { busiGroupCode, busiGroupName } = globals;
    return filing ?? { applicantCode: id, applicantName: displayName, busiGroupCode, busiGroupName, ...team };
  }

  private openTypes = () => {
    if (!this.state.known.types) this.askForTypes(true);
    this.types.current?.show();
  };

  private openStages = () => {
    if (!this.state.known.stages) this.askForStages(true);
    this.stages.current?.show();
  };

  private openPlaces = () =>
    this.router.jumpToPage('selectProjectAddress', {
      title: '选择地址',
      selectAddress: ({ province, city }: { province: string; city: string }) =>
        this.enter({ projectOfProvince: province, projectOfCity: city }),
    });

  protected rows = ({ filing }: Partial<Known>) =>
    filingRows({
      origin: this.origin,
      writer: globals.userInfo?.displayName,
      isNew: this.isNew,
      codes: codesOf(filing),
      openTypes: this.openTypes,
      openStages: this.openStages,
      openPlaces: this.openPlaces,
    });

  private codeOfSent = async (sent: Awaited<ReturnType<typeof filedAs>>) => {
    const filings = await ask<Partial<ProjectFiling>[]>({
      url: this.apis.getProjesctList,
      isBare: true,
      body: { keyword: encodeURIComponent(sent.ProjectName), ...startOf({ ...filingPages, pageIndex: 1 }) },
    });
    const isIt = (filing: Partial<ProjectFiling>) =>
      filing.projectName === sent.ProjectName &&
      filing.prjContactor === sent.PrjContactor &&
      filing.mobilePhone === sent.MobilePhone &&
      (filing.projectOfCity ?? '') === (sent.ProjectOfCity ?? '') &&
      (filing.projectDetailAddress ?? '') === (sent.ProjectDetailAddress ?? '') &&
      filing.applyDate?.startsWith(sent.ApplyDate);
    return filings?.find(isIt)?.establishmentRecordCode;
  };

  protected delivery = new Delivery(this.props.code ? undefined : this.codeOfSent);

  protected async send(form: FilingForm) {
    const { isUnsure } = this.delivery;
    const filed = async (made?: string): Promise<Change> => {
      const code = this.props.code ?? made;
      const filing = await filedAs(form, {
        origin: this.origin,
        writer: globals.userInfo?.displayName,
        code,
        codes: codesOf(this.state.known.filing),
      });
      const { Communication } = filing;
      // A change adds it to the log once more. A new filing has a code when an earlier try has arrived.
      const mayBeSaid = code && Communication && (this.isNew || isUnsure);
      const isSaid = mayBeSaid && (await hasSaid(code, Communication));
      const body = isSaid ? { ...filing, Communication: null } : filing;
      return { url: this.apis.saveEstabRecord, by: 'post', isBare: true, body };
    };
    await this.delivery.send<{ result?: boolean; message?: string }>(filed, (reply) => {
      if (reply?.result !== true) throw new Refusal(reply?.message, reply);
    });
    this.props.onRefresh?.();
    return this.isNew ? '新增成功' : '修改成功';
  }

  protected barButton = () =>
    this.props.code &&
    this.renderRightButton({
      title: '沟通记录',
      onPress: () =>
        this.router.jumpToPage('communicationRecordList', { title: '项目沟通记录', code: this.props.code }),
    });

  protected around = (rows: ReactNode) => {
    const { types = [], stages = [] } = this.state.known;
    return (
      <>
        {rows}
        <OptionListModal
          ref={this.types}
          title="请选择业务类型"
          height={325}
          options={types}
          childrenOf={finerTypes}
          onPick={({ id, fullName }) => this.enter({ businessType: { code: id, name: fullName } })}
        />
        <OptionListModal
          ref={this.stages}
          title="请选择项目阶段"
          height={275}
          options={stages}
          onPick={({ code, name }) => this.enter({ stage: { code, name } })}
        />
        <DayWatch onChange={() => this.know({})} />
      </>
    );
  };
}
