/*
 * Holds what the trip application forms share, while subclasses supply the rows, the checks and
 * the body to send. Results of pickers and trip editors go through enter, which merges them into
 * the entries and then writes the draft. A change of travellers or of the cost centre asks for the
 * approvers again once the state is updated. On submit, apply turns the user away while needed
 * data are loading, then runs the checks and either sends the body or leads to the problem.
 */
import type { DateParts } from '@app/components/calendar';
import { MemberGroupField } from '@app/components/form';
import { BackKey } from '@app/components/kit/backKey';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { SendButton } from '@app/components/widgets/SendButton';
import { host } from '@app/services/native/host';
import { createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RangeRow, TravelTextRow } from '../parts/rows';
import { type CityRequest, TravelCityPopup } from '../parts/TravelCityPopup';
import type { CostCenterEntry } from '../pick/records';
import { CostCenterRows } from './CostCenterRows';
import type { Problem } from './checks';
import { type TravelEntries, unmanagedCostCenter } from './entries';
import { circulateUserOf, type Picked, travellerOf } from './people';
import { TravelPreviewPage } from './TravelPreviewPage';
import type { TripForm } from './TripItemEditor';
import { TripList } from './TripList';
import { addTrip, outsidersOf, type TripCity } from './trips';

/** What the applications for trips at home and abroad have in common. */
export abstract class TravelFormPage<E extends TravelEntries> extends TravelPreviewPage<E> {
  protected abstract heading: string;
  /**
   * False unless a subclass overrides it; addTrip, the trip list and the city popup depend on it.
   */
  protected isOverseas = false;
  private cities = createRef<TravelCityPopup>();
  private scroller = createRef<PullScrollView>();

  /** What is entered now, in its place in the page. */
  protected abstract renderRows(): ReactNode;
  protected abstract _actionsToAddressBook: () => void;
  /** What keeps the application from being sent. */
  protected abstract _checkData(): Problem | undefined;
  /** The application as the server gets it. */
  protected abstract body(): Promise<object>;
  /**
   * Called after the delivery has succeeded, before the draft is dropped and the page closes. Does
   * nothing unless overridden.
   */
  protected accepted() {}

  /**
   * The index says which end was tapped, 0 for the start and 1 for the end; the calendar gives
   * back both.
   */
  private chooseDates(index: 0 | 1) {
    host.Keyboard.dismiss();
    const { businessTripStartTime: start, businessTripEndTime: end } = this.state.entries;
    this.router.jumpToPage('calendarStartStop', {
      index,
      startDate: start ? start.split('-') : [],
      endDate: end ? end.split('-') : [],
      onSelectedDate: (range: Record<'startDate' | 'endDate', DateParts>) => {
        // Number strips leading zeros: month '03' and day '05' are stored as 3 and 5, joined by
        // hyphens. The same hyphens are split when the calendar opens again.
        const startTime = range.startDate.map(Number).join('-');
        // The application's start is also that of its first trip, so both change in one update.
        // There has to be at least one trip, because first.item is read.
        this.enter(({ trips: [first, ...others] }) => ({
          businessTripStartTime: startTime,
          businessTripEndTime: range.endDate.map(Number).join('-'),
          trips: [{ ...first, item: { ...first.item, startTime } }, ...others],
        }));
      },
    });
  }

  /** Who a picker gave back. */
  protected _onSelectAddressCallback = (persons: Picked[]) =>
    this.enter(
      () => ({ group1: persons.map(travellerOf), lastSelectedAddressData: persons }),
      this.travellersChanged,
    );

  /**
   * Passed to enter as its follow-up, so it runs when the new travellers are already in the state.
   * A subclass may put its own function here.
   */
  protected travellersChanged = () => this._fetchApproval();

  private removeTraveller = (index: number) => {
    host.Keyboard.dismiss();
    this.enter(({ group1 }) => ({ group1: group1.filter((_, at) => at !== index) }), this.travellersChanged);
  };

  private _actionsTocostCenter = () => {
    host.Keyboard.dismiss();
    this.router.jumpToPage('costCenter', {
      organizationID: this.props.data.id,
      callback: (costCenter: CostCenterEntry) => {
        // This only raises a message; the cost centre is still taken over below.
        if (!costCenter.organizationNodeName) this.alertDataErr(unmanagedCostCenter);
        // Read before enter replaces it, since old and new are compared. A missing project code
        // equals an empty one: undefined against '' is no change.
        const before = this.state.entries.costCenter;
        // The same one again brings its own project back.
        const isOther =
          costCenter.code !== before.code ||
          (costCenter.costCenter_ProjectCode || '') !== (before.costCenter_ProjectCode || '');
        // The entry is replaced even if it is the same one; only the follow-up depends on isOther.
        this.enter(
          () => ({ costCenter }),
          () => isOther && this.costCenterChanged(),
        );
      },
    });
  };

  protected costCenterChanged() {
    this._fetchApproval();
  }

  private _onSelectCirculateUser = () => {
    if (this.state.fetching.init) return this.toast(this.texts.waitHintInit);
    host.Keyboard.dismiss();
    this.utils.selectUsers(
      {
        currentSelection: this.state.entries.lastSelectedCirculateUser as object[],
        multipleSelection: true,
        organizationSelection: false,
      },
      (persons) => {
        // The picker may answer after the form was left; nothing must be entered then.
        if (this.life.isOver) return;
        this.enter(
          () => ({ circulateUser: persons.map(circulateUserOf), lastSelectedCirculateUser: persons }),
          this.circulationChanged,
        );
      },
    );
  };

  /**
   * Empty here, so a change of these people asks for no approvers unless a subclass supplies a
   * function.
   */
  protected circulationChanged = () => {};

  /**
   * What the trip editors may do to the form. It is one object for the life of the page, so it
   * never counts as a changed prop. Trips are addressed by key, because positions shift when one
   * is deleted.
   */
  private tripForm: TripForm = {
    // Only the trip with this key is changed; the others stay the same objects. If the key is
    // gone, for instance after a deletion, the trips keep their content.
    changeTrip: (key, change) =>
      this.enter(({ trips }) => ({ trips: trips.map((trip) => (trip.key === key ? change(trip) : trip)) })),
    deleteItem: (key) => this.enter(({ trips }) => ({ trips: trips.filter((trip) => trip.key !== key) })),
    onSelectCityRange: (request) => {
      host.Keyboard.dismiss();
      this.cities.current?.show(request);
    },
    // Goes straight to fetch and not through the page's own load, so it sets no mark in fetching.
    load: (question) => this.fetch(question),
    forget: (kind) => this.life.forget(kind),
    initAgain: this.initAgain,
  };

  /**
   * The popup returns the request it was opened with: tripKey finds the trip even if others came
   * or went meanwhile, and side names the field of its item that gets the city.
   */
  private _setCityRange = (city: TripCity, { tripKey, side }: CityRequest) =>
    this.tripForm.changeTrip(tripKey, (trip) => ({ ...trip, item: { ...trip.item, [side]: city } }));

  private _onAddTripItem = () => {
    const trips = addTrip(this.state.entries.trips, this.isOverseas);
    if (trips) this.enter(() => ({ trips }));
    else this.toast('请把上一个行程填写完整再添加新的行程！');
  };

  protected get hasOutsiders() {
    return outsidersOf(this.state.entries.trips).length > 0;
  }

  /** Leads to what is missing, in a trip that may be folded. */
  private show(at: string) {
    // Runs after the state update, when an unfolded trip is drawn and can be measured.
    const scroll = () => {
      const node = this.scroller.current?.getScrollableNode();
      // Looks for ids such as dates or travellers. The quoted attribute form also accepts an id
      // that begins with a digit, which a # selector would not.
      const place = node?.querySelector(`[id="${at}"]`);
      if (!node || !place) return;
      // Both tops are measured from the window, so the distance already scrolled is added: a place
      // at 500, the scroller at 100 and a scrollTop of 300 lead to 700.
      const distance = place.getBoundingClientRect().top - node.getBoundingClientRect().top;
      this.scroller.current?.scrollTo({ y: node.scrollTop + distance });
    };
    // Uses put and not enter, since unfolding a trip is not something the user entered and needs
    // no write to the draft. Where the id belongs to no trip, nothing unfolds and the scroll still
    // follows.
    this.put(
      ({ trips }) => ({ trips: trips.map((trip) => (trip.key === at ? { ...trip, isShow: true } : trip)) }),
      scroll,
    );
  }

  /** Sends the form when nothing is missing and nothing that belongs to it is still on its way. */
  private apply = () => {
    const { fetching, approvalInfo } = this.state;
    // Comes before the checks, which would otherwise judge entries whose data are still loading.
    if (fetching.init || fetching.lines) return this.toast(this.texts.placeWaitLoadedAndSubmit);
    if (fetching.approval) return this.toast(this.texts.placeWaitLoadedForApprovalAndSubmit);
    const problem = this._checkData();
    if (!problem)
      return this._submitData(
        this.addresses.submit,
        () => this.body(),
        () => this.accepted(),
      );
    // Scrolls first, then names the problem. The retry is passed along only while approvalInfo is
    // absent; an empty list of approvers counts as an answer and gets none.
    this.show(problem.at);
    // The approvers may only be missing because the server could not be asked for them.
    this.alertDataErr(
      problem.text,
      problem.at === 'approvers' && !approvalInfo ? this._fetchApproval : undefined,
    );
  };

  protected renderDates() {
    const { businessTripStartTime, businessTripEndTime } = this.state.entries;
    return (
      <View id="dates">
        <RangeRow
          image={this.Images.Rule_combinedShape.source}
          leftValue={businessTripStartTime}
          rightValue={businessTripEndTime}
          placeholderLeft={this.texts.startDate}
          placeholderRight={this.texts.endDate}
          leftTouchFun={() => this.chooseDates(0)}
          rightTouchFun={() => this.chooseDates(1)}
        />
      </View>
    );
  }

  protected renderTravellers() {
    // The field gets a copy of group1, so reordering or cutting that array cannot touch the state.
    return (
      <View id="travellers">
        <MemberGroupField
          group={[...this.state.entries.group1]}
          title={this.texts.internalPerson}
          placeholder={this.texts.internalPersonPlaceholder}
          hint={this.texts.internalPersonHint}
          canIDelete
          deleteCallback={this.removeTraveller}
          onclick={this._actionsToAddressBook}
          showBottomBorder
        />
      </View>
    );
  }

  protected renderCostCenter() {
    return <CostCenterRows costCenter={this.state.entries.costCenter} onChoose={this._actionsTocostCenter} />;
  }

  protected renderTrips(isForeign?: boolean) {
    return (
      <TripList
        form={this.tripForm}
        entries={this.state.entries}
        isForeign={isForeign}
        isOverseas={this.isOverseas}
        onAdd={this._onAddTripItem}
      />
    );
  }

  protected renderCirculation() {
    return (
      <View id="circulation" style={styles.gap}>
        <TravelTextRow
          title={this.texts.circulateUser}
          value={this.state.entries.circulateUser.map(({ displayName }) => displayName).join(',')}
          placeholder={this.texts.circulateUserPlaceholder}
          touchFun={this._onSelectCirculateUser}
        />
      </View>
    );
  }

  render() {
    // The left button and the back key share leave, so both ways out meet its dialog. The pull
    // spinner needs isPulled as well as a running init load; the load alone does not show it.
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.heading,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <PullScrollView
          ref={this.scroller}
          style={{ flex: 1 }}
          contentContainerStyle={{ paddingBottom: 100 }}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          refreshing={this.isPulled && !!this.state.fetching.init}
          onRefresh={this.refresh}
        >
          {this.renderRows()}
          <SendButton title={this.texts.submit} onPress={this.apply} />
        </PullScrollView>
        <TravelCityPopup ref={this.cities} isOverseas={this.isOverseas} onChangeCity={this._setCityRange} />
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginTop: 10 },
});
