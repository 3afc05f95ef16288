import { BasePage } from '@app/components/base';
import { ValueRow } from '@app/components/form';
import { BackKey } from '@app/components/kit/backKey';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomBar } from '../BottomBar';
import { CollapsibleSectionHeader } from '../CollapsibleSectionHeader';
import type { InvestBasicRecord, InvestDetail, InvestIndustry } from '../records';
import { interruptedForm, openForm } from '../steps';
import { gapIn } from './completeness';
import { IndustryBlock, StepRow } from './IndustryBlock';
import { PlaceRow } from './PlaceRow';
import { keepPlace, locate, placeOf } from './places';

interface State {
  /** The basic information is unfolded. */
  show: boolean;
  /** What is looked into is. */
  showSupplyInfo: boolean;
  /** Codes of the industries that are folded. */
  folded: readonly string[];
}

const joined = (industries: readonly InvestIndustry[], field: 'type' | 'industryName') =>
  industries.map((industry) => industry[field]).join(';');

const NO_PLACE = '定位失败,请重新获取';

/** One investigation: what is known, what is still to be looked into, and its submission. */
export class SupplyInvestInfoPage extends BasePage<'supplyInvest', { code?: string }, State> {
  state: State = { show: true, showSupplyInfo: true, folded: [] };
  private code = globals.supplyInvestCode ?? '';

  private record = this.loaded<InvestBasicRecord>({
    from: async () => {
      const record = await ask<InvestBasicRecord>({
        url: `${this.apis.investionBasicInfo}?code=${encodeURIComponent(this.code)}`,
      });
      const investedAddress = (await placeOf(this.code)) ?? record?.investedAddress;
      return record && { ...record, investedAddress };
    },
    arrived: () => this.setState({ folded: [] }),
  });

  componentDidMount() {
    this.record.load();
    this.hear('refreshSupplyInvestInfo', this.record.load);
    void this.goOn();
  }

  private async goOn() {
    const form = await interruptedForm();
    if (form?.code !== this.code || this.life.isOver) return;
    if (openForm(form)) this.toast('请继续填写上次未保存的内容');
  }

  private leave = () => {
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    this.router.jumpPop();
    eventBus.emit('refreshSupplyList');
  };

  private findPlace = () =>
    this.busily(
      async () => {
        const address = await locate();
        if (!address) return this.toast(NO_PLACE);
        if (!(await this.confirmed(`是否定位考察地点为：${address}`))) return;
        void keepPlace(this.code, address).catch(this.log);
        const { data } = this.record;
        if (data) this.record.fill({ ...data, investedAddress: address });
      },
      { work: 'place', failed: () => this.toast(NO_PLACE) },
    );

  private finish = () => {
    const { data, isAsking, load } = this.record;
    if (!data) return isAsking ? undefined : load();
    const { investedAddress: address, industrys = [] } = data;
    if (!address) return this.toast('请先进行定位');
    if (!industrys.length) return this.toast('没有需要考察的行业领域，无法提交');
    const { code } = this;
    void this.busily(async () => {
      const details = await Promise.all(
        industrys.map(({ industryCode }) =>
          ask<InvestDetail>({ url: this.apis.investDetail, body: { code, industryCode } }),
        ),
      );
      const gaps = details.map((detail, at) => gapIn(detail ?? {}, industrys[at].type));
      const gap = gaps.find(Boolean);
      if (gap) return this.toast(gap);
      await ask({ url: this.apis.submit, by: 'post', body: { code, address } });
      eventBus.emit('refreshSupplyList');
      this.router.jumpPop();
    });
  };

  private toggle = (industryCode: string) =>
    this.setState(({ folded }) => ({
      folded: folded.includes(industryCode)
        ? folded.filter((code) => code !== industryCode)
        : [...folded, industryCode],
    }));

  private renderBasics({ industrys = [], ...record }: InvestBasicRecord) {
    const rows = [
      ['供应商名称', record.name],
      ['考察类别', joined(industrys, 'type')],
      ['行业领域', joined(industrys, 'industryName')],
      ['考察主责人', record.mainlyDutyMan],
      ['考察小组成员', record.investedPeoples],
    ];
    return (
      <>
        {rows.map(([label, text]) => (
          <ValueRow key={label} isRight hasLine label={label} text={text} />
        ))}
        <PlaceRow address={record.investedAddress} onPress={this.findPlace} />
      </>
    );
  }

  private renderSections = (data: InvestBasicRecord) => {
    const { show, showSupplyInfo, folded } = this.state;
    const { investType: industrys, basicState } = data;
    const { code } = this;
    return (
      <>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          <CollapsibleSectionHeader
            showBar
            title="基本信息"
            show={show}
            callback={(isOpen) => this.setState({ show: isOpen })}
          />
          {show && this.renderBasics(data)}
          <CollapsibleSectionHeader
            showBar
            title="考察信息"
            show={showSupplyInfo}
            callback={(isOpen) => this.setState({ showSupplyInfo: isOpen })}
          />
          {showSupplyInfo && (
            <>
              <StepRow
                title="供应商基本信息"
                isDone={basicState}
                onPress={() => openForm({ code, industrys })}
              />
              {data.industrys?.map((industry) => (
                <IndustryBlock
                  key={industry.industryCode}
                  industry={industry}
                  isFolded={folded.includes(industry.industryCode)}
                  onFold={this.toggle}
                  onOpen={(scenes) =>
                    openForm({
                      code,
                      typeInvest: industry.type,
                      industryCode: industry.industryCode,
                      scenes,
                    })
                  }
                />
              ))}
            </>
          )}
        </ScrollView>
        <BottomBar>
          <MainButton
            isFramed
            title="预览"
            style={styles.button}
            onPress={() => this.router.jumpToPage('previewPage', { address: data.investedAddress })}
          />
        </BottomBar>
      </>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '供应商考察',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        {this.record.render(this.renderSections)}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  button: { flex: 1 },
});
