/*
 * Fills in a shared form page for overseas trips with its own addresses, starting entries, checks,
 * request body and rows. Entries and approvers live in the page's state: rows change the entries
 * through `enter`, while the check and the body read them from there. A change of travellers asks
 * anew for both their rank and the approval. Building the body uploads the invitation pictures
 * first, so it is asynchronous and can fail.
 */
import { SwitchRow } from '@app/components/formRow';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { View } from 'react-native';
import { CountedText } from '../parts/CountedText';
import { SelectValueRow } from '../parts/rows';
import { overseasDraft } from '../trip/drafts';
import { newEntries } from '../trip/entries';
import { stillChosen } from '../trip/people';
import { TravelFormPage } from '../trip/TravelFormPage';
import { bodyOf, type OverseasTripForm, problemOf } from './application';
import { uploadInvitations } from './invitations';
import { LeaveTheCountryForm } from './LeaveTheCountryForm';

/** Application for trips abroad and to Taiwan. */
export class OverseasTripEditPage extends TravelFormPage<OverseasTripForm> {
  protected heading = '境外和台湾地区出差申请';
  protected isOverseas = true;
  protected draft = overseasDraft<OverseasTripForm>();
  /**
   * Read from `this.apis` during construction, so the base class must have that in place before
   * these fields are set.
   */
  protected addresses = {
    init: this.apis.urlInOverseasInit,
    approval: this.apis.urlGetApprovalForOverseas,
    submit: this.apis.urlTraveOverseasForSubmit,
  };

  protected newApplication(): OverseasTripForm {
    return {
      ...newEntries(globals.userInfo ?? {}, true),
      serviceRanks: false,
      isInvited: false,
      files: [],
      invitedReason: '',
    };
  }

  /**
   * Asks for the rank of whoever the form starts with, without waiting for a change of travellers.
   */
  componentDidMount() {
    super.componentDidMount();
    this.fetchIsHaveSix();
  }

  /**
   * With nobody in `group1` the answer is false at once and no request is made. Otherwise the
   * codes of all travellers go out together, and only the number 1 as `data` counts as yes.
   */
  private fetchIsHaveSix() {
    const { group1 } = this.state.entries;
    if (!group1.length) return this.put(() => ({ serviceRanks: false }));
    this.load<{ data?: unknown }>('rank', {
      url: this.apis.urlForManagerOrSix,
      by: 'post',
      body: { UserCodes: group1.map(({ code }) => code), OrganizationID: this.props.data.id },
      // All may have been taken out of the form meanwhile.
      take: ({ data } = {}) => this.put((now) => ({ serviceRanks: now.group1.length > 0 && data === 1 })),
      failed: () => this.toast('获取是否包含六级或以上信息失败'),
    });
  }

  /**
   * Rank and approval both depend on who travels, so neither may be left from the previous
   * travellers.
   */
  protected travellersChanged = () => {
    this.fetchIsHaveSix();
    this._fetchApproval();
  };

  /**
   * An answer without approvers gets a hint about what to check, while a failed request gets an
   * error and a call to try again.
   */
  protected tellNoApproval(isFailed: boolean) {
    if (!isFailed) return this.tellLater(this.texts.noApprovalHint);
    this.alertDataErr(this.texts.getApprovalErrorHint);
    this.toast('获取审批流出现问题请重试');
  }

  /**
   * The address book opens with the earlier selection, narrowed by `group1`. Its answer may come
   * after the page has ended and is then dropped.
   */
  protected _actionsToAddressBook = () => {
    host.Keyboard.dismiss();
    const { lastSelectedAddressData, group1 } = this.state.entries;
    this.utils.selectUsers(
      {
        currentSelection: stillChosen(lastSelectedAddressData, group1) as object[],
        multipleSelection: true,
        organizationSelection: false,
      },
      (persons) => this.life.isOver || this._onSelectAddressCallback(persons),
    );
  };

  /**
   * Being fields, these setters stay the same functions across renders.
   */
  private setReason = (businessTripReason: string) => this.enter(() => ({ businessTripReason }));
  private setInvitedReason = (invitedReason: string) => this.enter(() => ({ invitedReason }));

  protected _checkData = () => problemOf(this.state.entries, this.state.approvalInfo);

  /**
   * The entries are taken before the upload is awaited, so what is typed meanwhile doesn't get
   * into this body. Pictures count only while the invitation is on, and a failed upload rejects
   * the whole body.
   */
  protected async body() {
    const { entries } = this.state;
    return bodyOf(entries, {
      creatorID: globals.userInfo?.id,
      org: this.props.data,
      files: await this.upload(entries.isInvited ? entries.files : []),
    });
  }

  /**
   * `finally` ends the waiting notice on success and failure alike and passes the result on.
   * Without paths no notice appears.
   */
  private async upload(paths: string[]) {
    if (!paths.length) return [];
    const uploaded = this.life.wait('正在上传附件');
    return uploadInvitations(paths).finally(uploaded);
  }

  protected renderRows() {
    const { entries, fetching, approvalInfo, fetchApprovalErrorMessage } = this.state;
    const { serviceRanks, isInvited, files } = entries;
    // A node without users adds no names. Names that occur in several nodes are shown once, so A,
    // B, A reads `A,B`; an error message takes the place of the names.
    const approvers = approvalInfo?.flatMap(({ user }) => user ?? []).map(({ displayName }) => displayName);
    return (
      <>
        {this.renderDates()}
        {this.renderTravellers()}
        <View style={{ marginTop: 10 }}>
          <SwitchRow
            title="是否携程预订酒店/机票"
            checked={entries.isCtrip}
            onCallBack={(isCtrip) => this.enter(() => ({ isCtrip }))}
          />
        </View>
        {this.renderCostCenter()}
        <LeaveTheCountryForm
          {...{ serviceRanks, isInvited, files }}
          isLoading={!!fetching.rank}
          enter={this.enter}
        />
        {this.renderTrips()}
        {this.hasOutsiders && (
          <View id="outsiders" style={{ marginTop: 10 }}>
            <CountedText
              title="外部人员受邀理由"
              value={entries.invitedReason}
              placeholder="(必填)请描述出差原因"
              blurOnSubmit
              onChangeText={this.setInvitedReason}
            />
          </View>
        )}
        <View id="reason" style={{ marginTop: 10 }}>
          <CountedText
            title="出境事由"
            value={entries.businessTripReason}
            placeholder="（必填）请描述出境事由"
            onChangeText={this.setReason}
          />
        </View>
        {this.renderCirculation()}
        <View id="approvers">
          <SelectValueRow
            title={this.texts.approval}
            value={fetchApprovalErrorMessage ?? ([...new Set(approvers)].join(',') || this.texts.empty)}
            isLoading={this.awaitsApprovers}
            hasNoArrow
          />
        </View>
      </>
    );
  }
}
