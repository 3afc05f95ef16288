import { FormPage, rowsOf } from '@app/components/form';
import { DatePickerField } from '@app/components/formRow/DatePickerField';
import { Platform } from '@app/services/native/host';
import { Declined } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { marksOfFailed, sendPictures } from '@app/services/request/sendPictures';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { NodeInfoRow } from '../detail/NodeInfoRow';
import type { PlanNode } from '../types';
import { FeedbackStatus, FeedbackTextArea, FormForDateSelect } from './FeedbackRows';
import { EXPECTS_DELAY, type Feedback, feedbackProblem } from './feedback';

interface FeedbackKind {
  /** What the server calls the fields of the report, whose `expectedEnd` is only there when it is late. */
  body: (report: Feedback, ResourceId: string) => object;
  uploadUrl: string;
  submitUrl: string;
  /** The server has it. */
  saved: () => void;
}

interface Known {
  /** How far the pictures are, by their place. */
  marks: (string | undefined)[];
}

const { own, pictures } = rowsOf<Feedback>();

/** Of the path; an iPhone hands all pictures over as the same kind. */
const endingOf = (path: string) => (Platform.OS === 'ios' ? '' : (path.split('.').at(-1) ?? '')) || 'jpg';

/**
 * The report on a node of a plan, from the building site: its pictures go up one by one, and only when all of them are
 * there the report follows.
 */
export abstract class FeedbackPage<M extends string, P extends object> extends FormPage<
  M,
  P,
  Feedback,
  Known
> {
  protected abstract node: PlanNode;
  protected abstract kind: FeedbackKind;
  /** What is known of the node. */
  protected abstract info: {
    heading: string;
    rows: readonly (readonly [title: string, value?: string])[];
  };
  protected dayPattern = 'YYYY-MM-DD';
  protected leaving = { asks: '退出是否保存已填写的内容', keeps: true };
  protected failText = '提交数据失败';
  protected delivery = new Delivery(this.askAgain);

  /** Whether the node can still be expected to be late. */
  protected mayExpectDelay() {
    return true;
  }

  private choose = (status: number) => {
    if (status !== EXPECTS_DELAY || this.mayExpectDelay()) this.enter({ status });
  };

  private date = (key: 'realStartTime' | 'expectedEnd', title: string) =>
    own(key, title, {
      isShown: key === 'expectedEnd' ? ({ status }) => status === EXPECTS_DELAY : undefined,
      draw: (date: string | undefined, set) => (
        <DatePickerField
          mode="date"
          title={title}
          value={date ? new Date(date) : undefined}
          onOk={(chosen) => set(chosen.toISOString())}
        >
          <FormForDateSelect title={title} value={dateText(date, this.dayPattern)} />
        </DatePickerField>
      ),
    });

  protected rows = ({ marks }: Partial<Known>) => [
    own('status', '状态', {
      group: '汇报信息',
      draw: (status: number) => <FeedbackStatus value={status} onChange={this.choose} />,
    }),
    this.date('realStartTime', '实际开始时间'),
    this.date('expectedEnd', '预计完成时间'),
    own('description', '情况说明', {
      group: true,
      draw: (text: string, set) => <FeedbackTextArea value={text} onchangeText={set} />,
    }),
    pictures('images', '现场图片', { most: 20, marks }),
  ];

  protected problem = (report: Feedback) => feedbackProblem(report, this.node.endTime);

  protected around(rows: ReactNode) {
    const { heading, rows: known } = this.info;
    return (
      <>
        <Text numberOfLines={1} role="heading" aria-level={2} style={styles.heading}>
          {heading}
        </Text>
        <View style={styles.block}>
          {known.map(([title, value], at) => (
            <NodeInfoRow key={title} title={title} value={value} hasLine={at < known.length - 1} />
          ))}
        </View>
        {rows}
      </>
    );
  }

  protected entered({ images, status }: Partial<Feedback>) {
    // The marks are those of places.
    if (images) this.know({ marks: undefined });
    // It was kept, and the node is late by now.
    if (status === EXPECTS_DELAY && !this.mayExpectDelay()) this.forget('status');
  }

  protected async send(report: Feedback) {
    const { images } = report;
    const { submitUrl: url, body, saved } = this.kind;
    const expectedEnd = report.status === EXPECTS_DELAY ? report.expectedEnd : undefined;
    let sent = () => {};
    try {
      await this.delivery.send(async () => {
        const resourceId = images.length ? await uuidGenerator.getRandomUUID() : '';
        if (!(await this.sendPictures(images, resourceId))) throw new Declined();
        sent = this.life.wait('正在上传数据...');
        return { url, by: 'post', mayLackState: true, body: body({ ...report, expectedEnd }, resourceId) };
      });
    } finally {
      sent();
    }
    saved();
  }

  /** Whether the server has them all. The user may try those again that failed. */
  private async sendPictures(images: readonly string[], resourceId: string) {
    const pictures = images.map((path) => {
      const ending = endingOf(path);
      const fields = { FileType: ending, ResourceId: resourceId, fileClass: 'planManager' };
      return { url: this.kind.uploadUrl, path, ending, type: 'multipart/form-data', fields };
    });
    const tell = (marks: Known['marks']) => this.know({ marks });
    let places = [...images.keys()];
    if (places.length) this.reveal('images');
    while (places.length) {
      const sent = this.life.wait(`${places.length}张图片正在上传`);
      places = await sendPictures(pictures, { places, isOneByOne: true, tell });
      sent();
      const text = `有${places.length}张图片上传失败，是否重新上传？`;
      if (!places.length || (await this.confirmed(text, { title: '提示' }))) continue;
      tell(marksOfFailed(images.length, places));
      return false;
    }
    return true;
  }
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: 16,
    paddingTop: 14,
    paddingBottom: 6,
    fontSize: 12,
    color: color.textSecondary,
  },
  block: { backgroundColor: color.container },
});
