import { DividerLine, PickerField, SwitchRow } from '@app/components/formRow';
import type { PopupPage } from '@app/components/kit/PopupPage';
import type { ProjectChoice } from '@app/components/searchBar/ProjectSearch';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PersonEntry } from '@app/services/personSelection';
import { createRef } from 'react';
import { View } from 'react-native';
import { type ExternalCosts, ExternalTravelBox, noCosts } from '../parts/ExternalTravelBox';
import { ProfessionLinePopup, type ProfessionLineRole } from '../parts/ProfessionLinePopup';
import { SelectValueRow, TravelNote, TravelTextRow } from '../parts/rows';
import { TripReasonInput } from '../parts/TripReasonInput';
import type { TravelInitData } from '../pick/records';
import { domesticDraft } from '../trip/drafts';
import { newEntries } from '../trip/entries';
import { stillChosen } from '../trip/people';
import { type InitReply, TravelFormPage } from '../trip/TravelFormPage';
import { ApproverRows } from './ApproverRows';
import { type BusinessTripForm, bodyOf, canBeSpecial, problemOf, settledEntries } from './application';
import {
  _addCommonlyUsedTravelPersonnel,
  type FrequentTraveller,
  readFrequent,
  storeFrequent,
} from './frequentTravellers';

const specialNote =
  '出差一线城市（北上广深），或因陪同，参观，访问等事项，需入住特定酒店，超过差旅住宿标准时，应在出差申请中说明情况，经审批后，住宿费用可在相应标准基础上，上浮不超过10%';

/** Application for trips at home, to Hong Kong and to Macao. */
export class BusinessTripEditPage extends TravelFormPage<BusinessTripForm> {
  protected heading = '境内和港澳出差申请';
  protected draft = domesticDraft<BusinessTripForm>();
  protected addresses = {
    init: this.apis.urlInlandInit,
    approval: this.apis.urlGetApproval,
    submit: this.apis.urlTraveForSubmit,
  };
  private frequent: FrequentTraveller[] = [];
  private lines = createRef<PopupPage>();

  protected newApplication(): BusinessTripForm {
    return {
      ...newEntries(globals.userInfo ?? {}),
      ...noCosts,
      isforeign: false,
      businessTripReasonType: {},
      isExceedingStandard: 0,
      professionLineData: null,
      selectProfessionItem: null,
      selectApplyPeople: null,
    };
  }

  componentDidMount() {
    super.componentDidMount();
    readFrequent().then((frequent) => {
      this.frequent = frequent;
    });
  }

  /** The pages above the picker give their choice as a parameter. */
  componentDidUpdate(before: typeof this.props) {
    const { selectChoose } = this.props;
    if (selectChoose?.choosenData && selectChoose !== before.selectChoose)
      this._onSelectAddressCallback(selectChoose.choosenData);
  }

  protected settled = settledEntries;

  protected defaultsFrom(reply: InitReply, entries: BusinessTripForm) {
    const { userNews } = reply;
    return {
      ...super.defaultsFrom(reply, entries),
      ...(!entries.circulateUser.length &&
        userNews?.length && {
          circulateUser: userNews,
          lastSelectedCirculateUser: userNews.map((person) => ({ ...person, objectType: 'Users' })),
        }),
    };
  }

  protected initialised = () => {
    if (this.state.entries.professionLineData) this._fetchApproval();
    else this.fetchProfessionalLine();
  };

  protected approvalBody() {
    const { costCenter, circulateUser, selectProfessionItem } = this.state.entries;
    return {
      ...super.approvalBody(),
      circulateUser,
      ProjectRole: selectProfessionItem ?? { projectCode: costCenter.costCenter_ProjectCode },
      defaultTimeOut: 180_000,
    };
  }

  protected tellNoApproval(isFailed: boolean) {
    if (isFailed) this.tellLater(this.texts.getApprovalErrorHint);
    else this.alertDataErr(this.texts.noApprovalHint);
  }

  protected _actionsToAddressBook = () => {
    host.Keyboard.dismiss();
    const { lastSelectedAddressData, group1 } = this.state.entries;
    this.router.jumpToPage('addressBookSelectPage', {
      title: this.texts.selectInternalPerson,
      isMore: true,
      choosenData: stillChosen(lastSelectedAddressData, group1),
      fromPageScene: 'businessTripEdit',
      commonPedestrian: this.frequent.slice(0, 10),
      parentBack: (persons: PersonEntry[] | null) => persons && this._onSelectAddressCallback(persons),
    });
  };

  protected circulationChanged = () => this._fetchApproval();

  protected costCenterChanged() {
    this._chooseProjectCallback({});
  }

  private _chooseProject = () => {
    host.Keyboard.dismiss();
    this.router.jumpToPage('project', { callback: this._chooseProjectCallback });
  };

  /** What the applicant does in one project says nothing about another. */
  private _chooseProjectCallback = (project: Partial<ProjectChoice>) =>
    this.enter(
      ({ costCenter }) => ({
        costCenter: { ...costCenter, ...project },
        professionLineData: null,
        selectProfessionItem: null,
      }),
      this.fetchProfessionalLine,
    );

  private fetchProfessionalLine = () => {
    const projectCode = this.state.entries.costCenter.costCenter_ProjectCode;
    if (!projectCode) return this._fetchApproval();
    this.load<ProfessionLineRole[] | null>('lines', {
      url: this.apis.professionLine,
      body: { employeeCode: globals.userInfo?.id, projectCode },
      take: (lines) =>
        this.put(
          ({ costCenter }) =>
            costCenter.costCenter_ProjectCode === projectCode
              ? { professionLineData: lines ?? [], selectProfessionItem: lines?.[0] ?? null }
              : {},
          () => this._fetchApproval(),
        ),
      failed: (text, { isTold }) => {
        if (isTold) this.toast(text);
        // The approvers that are shown are those of another project.
        this._fetchApproval();
      },
    });
  };

  private _chooseMajorLine = () => {
    const { costCenter, professionLineData: lines } = this.state.entries;
    if (!costCenter.costCenter_ProjectCode) this.toast('请选择项目');
    else if (!lines) this.fetchProfessionalLine();
    else if (!lines.length) this.toast('该项目没有可选专业线');
    else if (lines.length > 1) this.lines.current?.show();
  };

  private takeLine = (selectProfessionItem: ProfessionLineRole) =>
    this.enter(
      () => ({ selectProfessionItem }),
      () => this._fetchApproval(),
    );

  private chooseApprover = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, ([person]) => {
      if (person && !this.life.isOver) this.enter(() => ({ selectApplyPeople: person }));
    });

  private setReason = (businessTripReason: string) => this.enter(() => ({ businessTripReason }));
  private setCosts = (costs: Partial<ExternalCosts>) => this.enter(() => costs);

  protected _checkData = () => problemOf(this.state.entries, this.state.approvalInfo);

  protected async body() {
    const { entries, approvalInfo } = this.state;
    const isPreviewed = !!approvalInfo;
    return bodyOf(entries, { creatorID: globals.userInfo?.id, org: this.props.data, isPreviewed });
  }

  protected accepted() {
    storeFrequent(_addCommonlyUsedTravelPersonnel(this.frequent, this.state.entries.lastSelectedAddressData));
  }

  private renderProject() {
    const { costCenter, professionLineData, selectProfessionItem } = this.state.entries;
    return (
      <View style={{ marginTop: 10 }}>
        <TravelTextRow
          title={this.texts.project}
          value={costCenter.costCenter_ProjectName}
          placeholder={this.texts.projectPlaceholder}
          touchFun={this._chooseProject}
        />
        <TravelTextRow
          title="申请人所在项目专业线"
          value={selectProfessionItem?.professionalLineRoleName}
          placeholder="请选择专业线"
          isLoading={this.state.fetching.lines}
          hasNoArrow={professionLineData?.length === 1}
          touchFun={this._chooseMajorLine}
        />
        <TravelNote>{this.texts.projectHint}</TravelNote>
      </View>
    );
  }

  private renderReason() {
    const { businessTripReasonType, businessTripReason, isExceedingStandard } = this.state.entries;
    const types: TravelInitData['businessTripReasonTypes'] =
      globals.businessTripInfo?.businessTripReasonTypes ?? [];
    return (
      <View id="reason" style={{ marginTop: 10 }}>
        <TripReasonInput
          tripReason={types.map(({ name }) => name)}
          selectValue={businessTripReasonType.name}
          onDone={(name) =>
            this.enter(() => ({ businessTripReasonType: types.findLast((type) => type.name === name) }))
          }
          onMissing={this.initAgain}
          reason={businessTripReason}
          onChangeText={this.setReason}
        />
        {canBeSpecial(this.state.entries) && (
          <>
            <DividerLine />
            <PickerField
              title="是否特殊事项"
              data={[
                { label: '否', value: 0 },
                { label: '是', value: 1 },
              ]}
              cols={1}
              value={[isExceedingStandard]}
              onOk={([chosen]) => this.enter(() => ({ isExceedingStandard: chosen ? 1 : 0 }))}
            >
              <SelectValueRow title="是否特殊事项*" value={isExceedingStandard ? '是' : '否'} />
            </PickerField>
            <TravelNote>{specialNote}</TravelNote>
          </>
        )}
      </View>
    );
  }

  protected renderRows() {
    const { entries, approvalInfo, fetchApprovalErrorMessage } = this.state;
    const { transportCosts, accommodationCosts, cateringCharges, otherCosts } = entries;
    return (
      <>
        {this.renderDates()}
        {this.renderTravellers()}
        <View id="booking" style={{ marginTop: 10 }}>
          <SwitchRow
            title="是否携程商旅平台预定"
            isRequired
            checked={entries.isCtrip}
            onCallBack={(isCtrip) => this.enter(() => ({ isCtrip }))}
          />
          <TravelNote>携程商旅平台可预订飞机票、火车票、酒店</TravelNote>
          <SwitchRow
            title="是否去往港澳地区或有外国籍人员"
            checked={entries.isforeign}
            disabled={!entries.isCtrip}
            onCallBack={(isforeign) => this.enter(() => ({ isforeign }))}
          />
        </View>
        {this.renderCostCenter()}
        {this.renderProject()}
        {this.renderTrips(entries.isforeign)}
        {this.hasOutsiders && (
          <View style={{ marginTop: 10 }}>
            <ExternalTravelBox
              {...{ transportCosts, accommodationCosts, cateringCharges, otherCosts }}
              onChange={this.setCosts}
            />
          </View>
        )}
        {this.renderReason()}
        {this.renderCirculation()}
        <ApproverRows
          isLoading={this.awaitsApprovers}
          nodes={approvalInfo}
          problem={fetchApprovalErrorMessage}
          chosen={entries.selectApplyPeople}
          onChoose={this.chooseApprover}
        />
        <ProfessionLinePopup
          ref={this.lines}
          data={entries.professionLineData ?? []}
          defaultSelect={entries.selectProfessionItem}
          selectCallback={this.takeLine}
        />
      </>
    );
  }
}
