import { BasePage } from '@app/components/base';
import { type RecordSection, RecordView } from '@app/components/records';
import { globals } from '@app/services/globals';
import { ask, type Refusal } from '@app/services/request/ask';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CollapsibleSectionHeader } from '../CollapsibleSectionHeader';
import { IndustryHeader } from '../IndustryHeader';
import type { InvestBasicRecord, InvestDetail } from '../records';
import { stepsOf, stepTitles } from '../steps';
import { basics, type IndustryDetail, sectionsOfSteps, supplierPhotos } from './sections';

interface FoldingRecordProps<D> {
  title: string;
  isMain?: boolean;
  data: D;
  section: RecordSection<D>;
}

/** A part of the record that folds away. */
function FoldingRecord<D>({ title, isMain, data, section }: FoldingRecordProps<D>) {
  const [isOpen, setOpen] = useState(true);
  const [sections] = useState([section]);
  return (
    <View style={!isMain && styles.apart}>
      <CollapsibleSectionHeader
        title={title}
        showBar={isMain}
        showLine={!isMain}
        show={isOpen}
        callback={setOpen}
      />
      {isOpen && <RecordView data={data} sections={sections} />}
    </View>
  );
}

interface Investigation {
  basic: InvestBasicRecord;
  /** Those that the server gave, in the order of the industries. */
  details: IndustryDetail[];
}

interface PreviewParams {
  /** Where it takes place, which the server gets only with the submission. */
  address?: string;
}

interface State {
  isOpen: boolean;
  /** Codes of the industries that are unfolded. */
  unfolded: readonly string[];
}

/** All that was found out about a supplier, to read. */
export class InvestPreviewPage extends BasePage<'supplyInvest', PreviewParams, State> {
  state: State = { isOpen: true, unfolded: [] };

  private investigation = this.loaded<Investigation>({
    from: () => this.ask(globals.supplyInvestCode ?? ''),
  });

  componentDidMount() {
    this.investigation.load();
  }

  private async ask(code: string): Promise<Investigation | undefined> {
    const url = `${this.apis.investionBasicInfo}?code=${encodeURIComponent(code)}`;
    const basic = await ask<InvestBasicRecord>({ url });
    if (!basic) return undefined;
    const { industrys = [], investedAddress } = basic;
    let refusal: Refusal | undefined;
    const found = await Promise.all(
      industrys.map(async ({ type, industryName, industryCode }) => {
        const question = { url: this.apis.investDetail, body: { code, industryCode } };
        const detail = await ask<InvestDetail>(question).catch((problem: Refusal) => {
          refusal = problem;
        });
        return detail && { ...detail, type, industryName, industryCode };
      }),
    );
    const details = found.filter((detail) => !!detail);
    if (refusal && !details.length) throw refusal;
    if (refusal) this.toast(refusal.message);
    return { basic: { ...basic, investedAddress: this.props.address ?? investedAddress }, details };
  }

  private toggle = (code: string) =>
    this.setState(({ unfolded }) => ({
      unfolded: unfolded.includes(code) ? unfolded.filter((each) => each !== code) : [...unfolded, code],
    }));

  private renderIndustry = (detail: IndustryDetail, isOnly: boolean) => {
    const { type, industryName, industryCode } = detail;
    const isOpen = isOnly || this.state.unfolded.includes(industryCode);
    return (
      <View key={industryCode}>
        {!isOnly && (
          <View style={styles.apart}>
            <IndustryHeader
              type={type}
              industry={`${industryName ?? ''}考察信息`}
              isFolded={!isOpen}
              onPress={() => this.toggle(industryCode)}
            />
          </View>
        )}
        {isOpen &&
          stepsOf(type).map((scenes) => (
            <FoldingRecord
              key={scenes}
              title={stepTitles[scenes]}
              data={detail}
              section={sectionsOfSteps[scenes]}
            />
          ))}
      </View>
    );
  };

  private renderAll = ({ basic, details }: Investigation) => {
    const { isOpen } = this.state;
    const types = basic.industrys?.map(({ type }) => type).join() ?? '';
    return (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
        <FoldingRecord isMain title="基本信息" data={basic} section={basics} />
        <CollapsibleSectionHeader
          showBar
          title="考察信息"
          show={isOpen}
          callback={(show) => this.setState({ isOpen: show })}
        />
        {isOpen && (
          <>
            <FoldingRecord
              title="供应商基本信息"
              data={{ types, detail: details[0] }}
              section={supplierPhotos}
            />
            {details.map((detail) => this.renderIndustry(detail, details.length === 1))}
          </>
        )}
      </ScrollView>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '供应商考察' })}
        {this.investigation.render(this.renderAll)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ apart: { marginBottom: 10 }, content: { paddingBottom: 24 } });
