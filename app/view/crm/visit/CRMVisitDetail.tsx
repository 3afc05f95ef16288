import { BasePage } from '@app/components/base';
import { RecordView, section } from '@app/components/records';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { CrmCustomer, CrmVisitRecord, CustomerShareEntry } from '../records';
import { visitTimeText } from '../VisitLine';

interface VisitDetailParams {
  /** Handed over by its openers; the page does without. */
  person?: CrmCustomer;
  code?: string;
  title?: string;
  /** How times are written. */
  timeFunction?: (time: string | undefined) => string;
  /** 1: the visit belongs to one of the user's own customers. */
  pageType?: number;
  /** The visit can only be read. */
  jurisdiction?: boolean;
}

/** Whoever has no name hides those before. */
export const namesOf = (people: readonly CustomerShareEntry[] = []) =>
  people.reduce((text, { name }, at) => (name ? text + (at ? ' | ' : '') + name : '无'), '');

type Read = (visit: CrmVisitRecord) => string | undefined;
/** A line is there when it says something. */
const line = (label: string, value: Read) => ({
  label,
  kind: 'text' as const,
  value,
  isShown: (visit: CrmVisitRecord) => !!value(visit),
});

const sectionsOf = (timeText: (time: string | undefined) => string) => [
  section<CrmVisitRecord, CrmVisitRecord>(undefined, (visit) => visit, [
    line('记录编号', ({ visitNumber }) => visitNumber),
    line('开始时间', ({ visitTime }) => timeText(visitTime)),
    line('结束时间', ({ visitEndTime }) => timeText(visitEndTime)),
    line('拜访地点', ({ visitAddress }) => visitAddress),
    line('谈话方式', ({ interviewStyleName }) => interviewStyleName),
    line('对方人员', ({ visitObject }) => visitObject),
    line('我方人员', ({ ourParts }) => namesOf(ourParts)),
    line('记录人员', ({ recParts }) => namesOf(recParts)),
    line('访谈背景', ({ visitBackground }) => visitBackground),
    line('访谈主要内容', ({ visitContent }) => visitContent),
    line('后续跟进事项', ({ followMatter }) => followMatter),
    line('共享范围', ({ visitShares }) => namesOf(visitShares)),
  ]),
];

/** One visit to a customer, to read and, for whoever may, to change or delete. */
export class CRMVisitDetail extends BasePage<'crm', VisitDetailParams> {
  private timeText = this.props.timeFunction ?? visitTimeText;
  private sections = sectionsOf(this.timeText);

  private visit = this.loaded<CrmVisitRecord>({
    from: async () => {
      const { code, jurisdiction } = this.props;
      const visit = await (jurisdiction
        ? ask({ url: this.apis.urlFroGetCustomerVisit, body: { code }, isBare: true })
        : ask({ url: this.apis.urlForCRMVisitDetail, body: { visitCode: code } }));
      if (!visit) throw new Refusal('数据错误，请稍后重试');
      return visit;
    },
  });

  componentDidMount() {
    if (this.props.code) this.visit.load();
    else this.toast('此条记录有错');
  }

  private get mayEdit() {
    const { jurisdiction, pageType } = this.props;
    const isOwn = this.visit.data?.creatorCode === globals.userInfo?.id;
    return !jurisdiction && !!this.visit.data && (isOwn || pageType === 1);
  }

  private edit = () =>
    this.router.jumpToPage('crmAddVisitAndFollow', {
      title: '编辑',
      data: this.visit.data,
      refreshData: this.visit.refresh,
    });

  private remove = async () => {
    if (!(await this.confirmed('请确认是否删除本条拜访记录?'))) return;
    await this.submit({
      url: this.apis.deleteVisitRecord,
      by: 'get',
      body: { visitRecordCode: this.props.code },
      accepted: () => {
        eventBus.emit('updateCRMIndex');
        eventBus.emit('updateCRMInformation');
        eventBus.emit('updateCRMVisitList');
      },
      done: () => this.router.jumpPop(),
    });
  };

  render() {
    const { data } = this.visit;
    const { title, pageType } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: title || data?.creatorName,
          rightButton: this.mayEdit && this.renderRightButton({ title: '修改', onPress: this.edit }),
        })}
        <View style={styles.page}>
          {this.visit.render((visit) => (
            <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
              {dateText(visit.modifyTime) ? (
                <Text style={styles.changed}>重新修改于{this.timeText(visit.modifyTime)}</Text>
              ) : null}
              <RecordView data={visit} sections={this.sections} />
            </ScrollView>
          ))}
        </View>
        {pageType === 1 && data && (
          <MainButton isBar isFramed title="删除" style={styles.delete} onPress={this.remove} />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  delete: { borderWidth: 0, backgroundColor: color.container },
  changed: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: 12,
    lineHeight: 17,
    color: color.textFive,
    backgroundColor: color.colorBgGray,
  },
});
