import { BasePage } from '@app/components/base';
import type { FetchOptions } from '@app/components/base/life';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { MemberGroupField } from '@app/components/memberGroup';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import type { Draft } from '@app/services/storage/draft';
import { appStyles } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RangeRow, SelectValueRow, TravelNote, TravelTextRow } from '../parts/rows';
import { type CityRequest, TravelCityPopup } from '../parts/TravelCityPopup';
import type { CostCenterEntry, TravelInitData } from '../pick/records';
import { type ApprovalNode, type BusinessOrgEntry, type TravelEntries, unmanagedCostCenter } from './entries';
import { circulateUserOf, type Picked, travellerOf } from './people';
import { type TripForm, TripItemEditor } from './TripItemEditor';
import { addTrip, outsidersOf, type TripCity } from './trips';

export interface TravelFormParams<E> {
  title?: string;
  data: BusinessOrgEntry;
  /** Where the user left off. */
  oldData?: E | null;
}

type Loaded = 'init' | 'approval' | 'lines' | 'rank';

export interface TravelFormState<E> {
  entries: E;
  /** What is being asked for. */
  fetching: Partial<Record<Loaded, boolean>>;
  /** Of the newest preview; absent unless it brought some answer. */
  approvalInfo?: ApprovalNode[];
  /** Stands in place of the approvers. */
  fetchApprovalErrorMessage?: string;
}

export type InitReply = Omit<TravelInitData, 'iCostCenter'> & { iCostCenter: CostCenterEntry | null };

/** What the applications for trips at home and abroad have in common. */
export abstract class TravelFormPage<E extends TravelEntries, P = {}> extends BasePage<
  'travelApplication',
  TravelFormParams<E> & P,
  TravelFormState<E>
> {
  protected abstract heading: string;
  protected abstract draft: Draft<E>;
  protected abstract addresses: { init: string; approval: string; submit: string };
  protected isOverseas = false;
  protected texts = this.config.TravelApplication;
  /** What was sent or thrown away is not written again. */
  private isKept = true;
  private isSending = false;
  private cities = createRef<TravelCityPopup>();
  private notice?: ReturnType<typeof setTimeout>;
  /** At the start the form is there at once and fills in what comes. */
  private isPulled = false;

  /** What is entered now, in its place in the page. */
  protected abstract renderRows(): ReactNode;
  /** The server knows of no approvers, or could not be asked. */
  protected abstract tellNoApproval(isFailed: boolean): void;
  protected abstract chooseTravellers: () => void;
  protected abstract apply: () => void;

  componentDidMount() {
    this.life.endsWith(() => {
      clearTimeout(this.notice);
      globals.businessTripInfo = null;
    });
    this.init();
  }

  /** Asks for something that the form waits for. */
  protected load<T>(what: Loaded, { take, failed, ...question }: FetchOptions<T>) {
    const mark = (isFetching: boolean) =>
      this.setState(({ fetching }) => ({ fetching: { ...fetching, [what]: isFetching } }));
    mark(true);
    this.fetch<T>({
      ...question,
      take: (data) => {
        mark(false);
        take(data);
      },
      failed: (text, refusal) => {
        mark(false);
        failed?.(text, refusal);
      },
    });
  }

  /** Changes what stands in the form. */
  protected put = (change: (entries: E) => Partial<E>, after?: () => void) =>
    this.setState(({ entries }) => ({ entries: this.settled({ ...entries, ...change(entries) }) }), after);

  /** The same for what the user has entered: it is kept for the next start. */
  protected enter = (change: (entries: E) => Partial<E>, after?: () => void) =>
    this.put(change, () => {
      this.keep();
      after?.();
    });

  /** For entries that others rule out. */
  protected settled(entries: E): E {
    return entries;
  }

  private keep() {
    if (this.isKept) this.draft.write(this.state.entries);
  }

  private init = () => {
    const { data } = this.props as TravelFormParams<E>;
    this.load<InitReply>('init', {
      url: this.addresses.init,
      body: { organizationID: data.id, userCode: globals.userInfo?.id },
      take: (reply) => {
        const { iCostCenter } = reply;
        globals.businessTripInfo = {
          ...reply,
          iCostCenter: iCostCenter?.code ? [{ ...iCostCenter, count: 0 }] : [],
        };
        this.put((entries) => this.defaultsFrom(reply, entries), this.initialised);
      },
      failed: () => this.toast('请求初始化信息失败!'),
    });
  };

  private refresh = () => {
    this.isPulled = true;
    this.init();
  };

  /** What the server proposes where the user has chosen nothing yet. */
  protected defaultsFrom({ iCostCenter }: InitReply, { costCenter }: E): Partial<E> {
    // A project may have been chosen before the cost centre came.
    return (
      iCostCenter?.code && !costCenter.code ? { costCenter: { ...iCostCenter, ...costCenter } } : {}
    ) as Partial<E>;
  }

  protected initialised = () => this.fetchApproval();

  protected approvalBody(): object {
    const { costCenter, trips, group1 } = this.state.entries;
    return {
      creatorID: globals.userInfo?.id,
      creatorName: globals.userInfo?.displayName,
      orgID: (this.props as TravelFormParams<E>).data.id,
      costCenterCode: costCenter.code ?? '',
      isPeer: outsidersOf(trips).length ? 1 : 0,
      employees: group1.map(({ code }) => code),
    };
  }

  /** Asks who would approve what is entered now. Only the newest answer counts. */
  protected fetchApproval() {
    clearTimeout(this.notice);
    const failed = (isFailed: boolean) => {
      const { getApprovalError, noApprovalText } = this.texts;
      this.setState({
        approvalInfo: undefined,
        fetchApprovalErrorMessage: isFailed ? getApprovalError : noApprovalText,
      });
      this.tellNoApproval(isFailed);
    };
    const take = (approvalInfo: ApprovalNode[] | null | undefined) =>
      approvalInfo ? this.setState({ approvalInfo, fetchApprovalErrorMessage: undefined }) : failed(false);
    this.load('approval', {
      url: this.addresses.approval,
      by: 'post',
      body: this.approvalBody(),
      take,
      // A refusal is an answer, too.
      failed: (_, { body }) => (body?.state === undefined ? failed(true) : take(body.data)),
    });
  }

  protected tell = (content: string) =>
    this.renderDialog({ title: this.texts.hint, content, confirm: '确定', confirmFun: () => {} });

  /** For what would startle the user while they still look elsewhere. */
  protected tellLater(content: string) {
    this.notice = setTimeout(() => this.tell(content), 1500);
  }

  private chooseDates(index: 0 | 1) {
    host.Keyboard.dismiss();
    const { businessTripStartTime: start, businessTripEndTime: end } = this.state.entries;
    this.router.jumpToPage('calendarStartStop', {
      index,
      startDate: start ? start.split('-') : undefined,
      endDate: end ? end.split('-') : undefined,
      onSelectedDate: (range: Record<'startDate' | 'endDate', (number | string)[]>) => {
        const startTime = range.startDate.map(Number).join('-');
        this.enter(
          ({ trips: [first, ...others] }) =>
            ({
              businessTripStartTime: startTime,
              businessTripEndTime: range.endDate.map(Number).join('-'),
              trips: [{ ...first, item: { ...first.item, startTime } }, ...others],
            }) as Partial<E>,
        );
      },
    });
  }

  /** Who a picker gave back. */
  protected takeTravellers = (persons: Picked[]) =>
    this.enter(
      () => ({ group1: persons.map(travellerOf), lastSelectedAddressData: persons }) as Partial<E>,
      this.travellersChanged,
    );

  protected travellersChanged = () => this.fetchApproval();

  private removeTraveller = (index: number) => {
    host.Keyboard.dismiss();
    this.enter(
      ({ group1 }) => ({ group1: group1.filter((_, at) => at !== index) }) as Partial<E>,
      this.travellersChanged,
    );
  };

  private chooseCostCenter = () => {
    host.Keyboard.dismiss();
    this.router.jumpToPage('costCenter', {
      organizationID: (this.props as TravelFormParams<E>).data.id,
      callback: (costCenter: CostCenterEntry) => {
        if (!costCenter.organizationNodeName) this.tell(unmanagedCostCenter);
        const before = this.state.entries.costCenter;
        // The same one again brings its own project back.
        const isOther =
          costCenter.code !== before.code ||
          (costCenter.costCenter_ProjectCode || '') !== (before.costCenter_ProjectCode || '');
        this.enter(
          () => ({ costCenter }) as Partial<E>,
          () => isOther && this.costCenterChanged(),
        );
      },
    });
  };

  protected costCenterChanged() {
    this.fetchApproval();
  }

  private chooseCirculation = () => {
    if (this.state.fetching.init) return this.toast(this.texts.waitHintInit);
    host.Keyboard.dismiss();
    this.utils.selectUsers(
      {
        currentSelection: this.state.entries.lastSelectedCirculateUser as object[],
        multipleSelection: true,
        organizationSelection: false,
      },
      (persons) => {
        if (this.life.isOver) return;
        this.enter(
          () =>
            ({
              circulateUser: persons.map(circulateUserOf),
              lastSelectedCirculateUser: persons,
            }) as unknown as Partial<E>,
          this.circulationChanged,
        );
      },
    );
  };

  protected circulationChanged = () => {};

  private tripForm: TripForm = {
    changeTrip: (key, change) =>
      this.enter(
        ({ trips }) =>
          ({ trips: trips.map((trip) => (trip.key === key ? change(trip) : trip)) }) as Partial<E>,
      ),
    deleteItem: (key) =>
      this.enter(({ trips }) => ({ trips: trips.filter((trip) => trip.key !== key) }) as Partial<E>),
    onSelectCityRange: (request) => {
      host.Keyboard.dismiss();
      this.cities.current?.show(request);
    },
    load: (question) => this.fetch(question),
  };

  private changeCity = (city: TripCity, { tripKey, side }: CityRequest) =>
    this.tripForm.changeTrip(tripKey, (trip) =>
      trip.item[side].cnName === city.cnName ? trip : { ...trip, item: { ...trip.item, [side]: city } },
    );

  private addTrip = () => {
    const trips = addTrip(this.state.entries.trips, this.isOverseas);
    if (trips) this.enter(() => ({ trips }) as Partial<E>);
    else this.toast('请把上一个行程填写完整再添加新的行程！');
  };

  protected get hasOutsiders() {
    return outsidersOf(this.state.entries.trips).length > 0;
  }

  private close = () => this.router.jumpPop();

  /** Whoever came back to the form before the server has answered would send it twice. */
  private unlessSending = (action: () => void) => () =>
    this.isSending ? this.toast('正在提交，请稍候') : action();

  private leave = this.unlessSending(() =>
    this.renderDialog({
      title: '放弃编辑提示',
      content: this.texts.alertBackMessage,
      confirm: this.texts.sure,
      cancel: this.texts.cancel,
      confirmFun: this.unlessSending(() => {
        this.keep();
        this.close();
      }),
      cancelFun: this.unlessSending(async () => {
        this.isKept = false;
        await this.draft.drop();
        if (await this.draft.read()) this.toast('清除数据存储失败');
        this.close();
      }),
    }),
  );

  /** Sends the form when nothing is missing and nothing that belongs to it is still on its way. */
  protected send(problem: () => string | undefined, bodyOf: () => Promise<object>, sent?: () => void) {
    const { init, lines, approval } = this.state.fetching;
    if (init || lines) return this.toast(this.texts.placeWaitLoadedAndSubmit);
    if (approval) return this.toast(this.texts.placeWaitLoadedForApprovalAndSubmit);
    const found = problem();
    if (found) return this.tell(found);
    return this.busily(
      async () => {
        const body = await bodyOf();
        // Left while its pictures were on their way.
        if (this.life.isOver) return;
        this.isSending = true;
        await ask({ url: this.addresses.submit, by: 'post', body }).finally(() => {
          this.isSending = false;
        });
        this.isKept = false;
        sent?.();
        void this.draft.drop();
        this.toast('申请已提交审核');
        this.close();
      },
      { failed: (text, { isTold }) => this.toast(isTold ? text : '提交失败') },
    );
  }

  protected renderDates() {
    const { businessTripStartTime, businessTripEndTime } = this.state.entries;
    return (
      <RangeRow
        image={this.Images.Rule_combinedShape.source}
        leftValue={businessTripStartTime}
        rightValue={businessTripEndTime}
        placeholderLeft={this.texts.startDate}
        placeholderRight={this.texts.endDate}
        leftTouchFun={() => this.chooseDates(0)}
        rightTouchFun={() => this.chooseDates(1)}
      />
    );
  }

  protected renderTravellers() {
    return (
      <MemberGroupField
        group={[...this.state.entries.group1]}
        title={this.texts.internalPerson}
        placeholder={this.texts.internalPersonPlaceholder}
        hint={this.texts.internalPersonHint}
        canIDelete
        deleteCallback={this.removeTraveller}
        onclick={this.chooseTravellers}
        showBottomBorder
      />
    );
  }

  protected renderCostCenter() {
    const { name, organizationNodeName, corporationName } = this.state.entries.costCenter;
    const { costCenter, costCenterPlaceholder, costCenterHint } = this.texts;
    return (
      <View style={styles.gap}>
        <TravelTextRow
          title={costCenter}
          value={name}
          placeholder={costCenterPlaceholder}
          touchFun={this.chooseCostCenter}
        />
        <SelectValueRow title="成本中心所属管理架构" value={organizationNodeName} hasNoArrow />
        <SelectValueRow title="成本中心所属记账公司" value={corporationName} hasNoArrow />
        <TravelNote>{costCenterHint}</TravelNote>
      </View>
    );
  }

  protected renderTrips(isForeign?: boolean) {
    const { trips, group1, businessTripStartTime, businessTripEndTime, isCtrip } = this.state.entries;
    const { color } = appStyles;
    return (
      <View>
        {trips.map((trip, at) => (
          <TripItemEditor
            key={trip.key}
            form={this.tripForm}
            trip={trip}
            number={at + 1}
            people={group1}
            start={businessTripStartTime}
            end={businessTripEndTime}
            isXieCheng={isCtrip}
            isForeign={isForeign}
            isOverseas={this.isOverseas}
          />
        ))}
        <DividerLine />
        <TouchableOpacity
          role="button"
          style={[styles.add, { backgroundColor: color.container }]}
          onPress={this.addTrip}
        >
          <Text style={{ fontSize: 15, color: color.primary }}>{this.texts.addTrip}</Text>
        </TouchableOpacity>
      </View>
    );
  }

  protected renderCirculation() {
    return (
      <View style={styles.gap}>
        <TravelTextRow
          title={this.texts.circulateUser}
          value={this.state.entries.circulateUser.map(({ displayName }) => displayName).join(',')}
          placeholder={this.texts.circulateUserPlaceholder}
          touchFun={this.chooseCirculation}
        />
      </View>
    );
  }

  render() {
    const { color } = appStyles;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.heading,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <PullScrollView
          style={{ flex: 1 }}
          contentContainerStyle={{ paddingBottom: 100 }}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          refreshing={this.isPulled && !!this.state.fetching.init}
          onRefresh={this.refresh}
        >
          {this.renderRows()}
          <TouchableOpacity
            role="button"
            style={[styles.send, { backgroundColor: color.primary }]}
            onPress={() => this.apply()}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>{this.texts.submit}</Text>
          </TouchableOpacity>
        </PullScrollView>
        <TravelCityPopup ref={this.cities} isOverseas={this.isOverseas} onChangeCity={this.changeCity} />
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginTop: 10 },
  add: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  send: {
    minHeight: 44,
    marginTop: 24,
    marginHorizontal: 16,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
