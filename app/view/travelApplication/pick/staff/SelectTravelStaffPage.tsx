import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { DividerLine, PickerField, SwitchRow } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TravellerChoice } from '../records';
import { ExternalStaffList } from './ExternalStaffList';
import { nameFields, nameProblem } from './names';
import {
  choiceFrom,
  type External,
  lacksNames,
  namedPeople,
  needsDocuments,
  type Selection,
  type SelectionParams,
  selectionFrom,
  withExternalSwitched,
  withName,
  withPaper,
  withTapped,
} from './selection';
import type { NameChange } from './TravellerNameRow';
import { TravelStaffRow } from './TravelStaffRow';

interface Params extends SelectionParams {
  /** Handed over by its openers; the page does without. */
  index?: number;
  /** Of the trip: what is chosen for it is kept until it is handed over. */
  tripKey?: string;
  callback: (choice: TravellerChoice) => void;
}

/** Who of the application's people takes part in one of its trips, and who from outside comes along. */
export class SelectTravelStaffPage extends BasePage<'travelApplication', Params, Selection> {
  private papers = globals.businessTripInfo?.iDocumentTypes ?? [];
  private texts = this.config.TravelApplication;
  private isByDocument = needsDocuments(this.props);
  state = selectionFrom(this.props, this.papers);
  private draft = draftOf<Kept<TravellerChoice>>('tripTravellers');

  private get paper() {
    return this.isByDocument ? this.state.selectPaper : null;
  }

  private _onSelectInternalItem = (code: string) => {
    const next = withTapped(this.state, code);
    if (next) return this.setState(next);
    const { tipTitle, tipContent, determine } = this.texts;
    this.renderDialog({ title: tipTitle, content: tipContent, confirm: determine, confirmFun: () => {} });
  };

  private changeName: NameChange = (code, field, text) =>
    this.setState((selection) => withName(selection, code, field, text));

  private restore = (theLastData: TravellerChoice) =>
    this.setState(selectionFrom({ ...this.props, theLastData }, this.papers));

  private changeExternal = (external: External[]) => this.setState({ externalData: external });

  /** The field that was typed in last may not have been left yet. */
  private dropsWrongName() {
    for (const person of namedPeople(this.state, this.isByDocument))
      for (const field of nameFields) {
        const problem = nameProblem(field, person[field], this.paper);
        if (!problem) continue;
        this.toast(problem);
        this.changeName(person.code, field, '');
        return true;
      }
    return false;
  }

  private _onsubmit = () => {
    if (this.dropsWrongName()) return;
    const choice = choiceFrom(this.state, this.props);
    if (!choice.internal.length) return this.toast(this.texts.internalStaffAlert);
    this.props.callback(choice);
    this.router.jumpPop();
  };

  private renderPaper() {
    const name = this.state.selectPaper?.name ?? '';
    return (
      <>
        <PickerField
          title={this.texts.certificateType}
          data={this.papers.map(({ name: label, value }) => ({ label, value }))}
          cols={1}
          value={[name]}
          onOk={([value]) => this.setState(withPaper(this.state, { name: `${value}`, value: `${value}` }))}
        >
          <View style={styles.line}>
            <Text style={styles.text}>证件类型</Text>
            <View style={styles.divider} />
            <Text numberOfLines={1} style={styles.paper}>
              {name}
            </Text>
            <Image source={this.Images.Rule_travelPagework.source} style={styles.arrow} />
          </View>
        </PickerField>
        <DividerLine />
      </>
    );
  }

  private renderHeading(title: string, hint?: string) {
    return (
      <Text style={styles.heading}>
        {title}
        {hint && <Text style={styles.note}>{hint}</Text>}
      </Text>
    );
  }

  private renderRules() {
    return (
      <TouchableOpacity
        role="link"
        hitSlop={10}
        style={styles.rules}
        onPress={() => this.router.jumpToPage('travelInputRule')}
      >
        <Image source={this.Images.ic_speedPunchAlert.source} style={styles.hint} />
        <Text style={[styles.small, styles.accent]}>{this.texts.travelStaffAlert}</Text>
      </TouchableOpacity>
    );
  }

  render() {
    const { texts, isByDocument, paper } = this;
    const { sections, hasExternal, externalData } = this.state;
    const isIncomplete = lacksNames(this.state, isByDocument);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: texts.travelStaff,
          rightButton: this.renderRightButton({
            title: texts.determine,
            color: isIncomplete ? color.textSecondary : color.primary,
            disable: isIncomplete,
            onPress: this._onsubmit,
          }),
        })}
        <SwitchRow
          title={texts.isExternal}
          checked={hasExternal}
          onCallBack={() => this.setState(withExternalSwitched)}
        />
        <DividerLine />
        {paper && this.renderPaper()}
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: 40 }}>
          {this.props.isForeign && <Text style={[styles.small, styles.tip]}>{texts.foreignAlert}</Text>}
          {this.renderHeading(texts.internalStaff, hasExternal ? texts.onlySelect : texts.moreSelect)}
          {isByDocument && this.renderRules()}
          {sections.map((section, at) => (
            <TravelStaffRow
              key={section.title ?? at}
              section={section}
              isByDocument={isByDocument}
              paper={paper}
              isAlone={hasExternal}
              onTap={this._onSelectInternalItem}
              onName={this.changeName}
            />
          ))}
          {hasExternal && (
            <>
              <DividerLine />
              {this.renderHeading(texts.externalStaff)}
              <View style={styles.ground}>
                <ExternalStaffList
                  people={externalData}
                  paper={paper}
                  onName={this.changeName}
                  onChange={this.changeExternal}
                />
              </View>
            </>
          )}
        </ScrollView>
        <KeptEntries<TravellerChoice>
          draft={this.draft}
          of={this.props.tripKey}
          entries={choiceFrom(this.state, this.props)}
          onRestore={this.restore}
          isSending={() => false}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  divider: { width: 1, height: 16, marginHorizontal: 12, backgroundColor: color.divider },
  paper: { flex: 1, fontSize: 14, color: color.textPrimary },
  arrow: { width: 12, height: 12, resizeMode: 'contain' },
  heading: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 15, color: color.textPrimary },
  rules: {
    marginTop: -4,
    paddingHorizontal: 16,
    paddingBottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  hint: { width: 12, height: 12, marginRight: 4 },
  small: { fontSize: 11, lineHeight: 16 },
  tip: { paddingHorizontal: 16, paddingTop: 10, color: color.colorAlertButton },
  text: { fontSize: 14, color: color.textPrimary },
  note: { fontSize: 12, color: color.textSecondary },
  accent: { color: color.primary },
  ground: { backgroundColor: color.container },
});
