import { SwitchRow } from '@app/components/formRow';
import type { ProjectChoice } from '@app/components/searchBar/ProjectSearch';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PersonEntry } from '@app/services/personSelection';
import { View } from 'react-native';
import { type ExternalCosts, ExternalTravelBox, noCosts } from '../parts/ExternalTravelBox';
import type { ProfessionLineRole } from '../parts/ProfessionLinePopup';
import { TravelNote } from '../parts/rows';
import { domesticDraft } from '../trip/drafts';
import { newEntries } from '../trip/entries';
import { stillChosen } from '../trip/people';
import { TravelFormPage } from '../trip/TravelFormPage';
import type { InitReply } from '../trip/TravelPreviewPage';
import { ApproverRows } from './ApproverRows';
import { type BusinessTripForm, bodyOf, problemOf, settledEntries } from './application';
import {
  _addCommonlyUsedTravelPersonnel,
  type FrequentTraveller,
  readFrequent,
  storeFrequent,
} from './frequentTravellers';
import { ProjectRows } from './ProjectRows';
import { ReasonRows } from './ReasonRows';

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
      choosenData: stillChosen(lastSelectedAddressData, group1) as PersonEntry[],
      fromPageScene: 'businessTripEdit',
      commonPedestrian: this.frequent.slice(0, 10) as PersonEntry[],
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
      failText: '',
      failed: (text) => {
        if (text) this.toast(text);
        // The approvers that are shown are those of another project.
        this._fetchApproval();
      },
    });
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
        <ProjectRows
          costCenter={entries.costCenter}
          lines={entries.professionLineData}
          line={entries.selectProfessionItem}
          isLoading={this.state.fetching.lines}
          onProject={this._chooseProject}
          onMissing={this.fetchProfessionalLine}
          onLine={this.takeLine}
        />
        {this.renderTrips(entries.isforeign)}
        {this.hasOutsiders && (
          <View style={{ marginTop: 10 }}>
            <ExternalTravelBox
              {...{ transportCosts, accommodationCosts, cateringCharges, otherCosts }}
              onChange={this.setCosts}
            />
          </View>
        )}
        <ReasonRows entries={entries} enter={this.enter} onMissing={this.initAgain} />
        {this.renderCirculation()}
        <ApproverRows
          isLoading={this.awaitsApprovers}
          nodes={approvalInfo}
          problem={fetchApprovalErrorMessage}
          chosen={entries.selectApplyPeople}
          onChoose={this.chooseApprover}
        />
      </>
    );
  }
}
