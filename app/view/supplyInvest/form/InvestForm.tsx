import { FormPage, rowsOf } from '@app/components/form';
import type { Problem } from '@app/components/form/problems';
import type { Loaded } from '@app/components/records/Loaded';
import { host } from '@app/services/native/host';
import type { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import type { InvestPicture } from '../records';
import { FORM_DRAFT, investStepNavigator, noteForm, type OpenForm, subjectOf } from '../steps';
import { InvestPhotoUploader } from './InvestPhotoUploader';
import {
  deletePicture,
  forgetFailures,
  hasFailed,
  isOnItsWay,
  isUnsent,
  picturesIn,
  sendPicture,
} from './pictures';

/** A row that must have a value, and what the user is told without one, or with one that will not do. */
export type Needed = readonly [key: string, text: string, isWrong?: (value: any) => boolean];

/** By field, as the server has them; a form of several records puts the record before each. */
export type Values = Record<string, any>;

const { own } = rowsOf<Values>();

interface PhotoOptions {
  fileName?: string;
  isNecessary?: boolean;
}

/** The row of one group of pictures. */
export const photos = (key: string, title: string, options: PhotoOptions = {}) =>
  own(key, title, {
    draw: (imgList, set) => (
      <InvestPhotoUploader {...options} title={title} imgList={imgList} callback={set} />
    ),
  });

/** With a `state` it is the server's own no; without one it has not answered. */
export const saysNo = ({ body }: Refusal) => !!body && typeof body === 'object' && 'state' in body;

const isMissing = (value: unknown) =>
  value === undefined || value === '' || (Array.isArray(value) && !value.length);

/**
 * What the forms of an investigation have in common: pictures go up one by one as soon as they are there, all that is
 * not saved is kept over the end of the app, and nothing is saved over a record that did not come.
 */
export abstract class InvestForm<P extends object, K extends object = {}> extends FormPage<
  'supplyInvest',
  P,
  Values,
  K
> {
  /** What the form is about. */
  protected abstract form: OpenForm;
  /** Number of the form among those that have pictures. */
  protected abstract mark: number;
  protected abstract record: Loaded<any>;
  protected sending = { text: '保存', isInBar: true };
  protected look = { color: color.colorAlertButton };

  protected keepAs = (form: OpenForm) => ({ as: FORM_DRAFT, of: subjectOf(form) });

  componentDidMount() {
    this.record.load();
    void noteForm(this.form);
    const { remove } = host.NetInfo.addEventListener(({ isConnected }) => isConnected && this.sendAgain());
    this.life.endsWith(remove);
  }

  /** What must be there, in the order in which it is told. */
  protected abstract needed(values: Values): readonly Needed[];

  /** For records that begin with a no: the form is empty then. */
  protected nothingYet = (refusal: Refusal) => {
    if (!saysNo(refusal)) return undefined;
    this.toast(refusal.message);
    return {};
  };

  protected waitsFor(): string | undefined {
    if (this.record.data !== undefined) return undefined;
    if (!this.record.isAsking) this.record.load();
    return '';
  }

  protected problemIn(values: Values): Problem | undefined {
    return this.unsentIn(values) ?? this.missingIn(values);
  }

  private missingIn(values: Values): Problem | undefined {
    const missing = this.needed(values).find(([key, , isWrong = isMissing]) => isWrong(values[key]));
    return missing && { at: missing[0], text: missing[1] };
  }

  private unsentIn(values: Values): Problem | undefined {
    for (const { key: at, label } of this.fields) {
      const unsent = picturesIn(values[at]).filter(isUnsent);
      if (!unsent.length) continue;
      const text = this.unsentText(label, unsent.some(isOnItsWay));
      this.sendAgain();
      return { text, at };
    }
    return undefined;
  }

  protected unsentText = (title: string, isSending: boolean) =>
    title + (isSending ? '图片上传中' : '上传失败');

  protected entered(changed: Values): Values | void {
    for (const key of Object.keys(changed)) void this.sendNext(key);
  }

  /** Groups of which a picture is on its way. */
  private busyGroups = new Set<string>();

  private pictures = (key: string) => picturesIn(this.values[key]);

  private put = (key: string, pictures: readonly InvestPicture[]) => this.enter({ [key]: pictures });

  /** Each entry of a group comes by here, so that the next picture follows the one that has arrived. */
  private async sendNext(key: string) {
    const picture = this.pictures(key).find(isOnItsWay);
    if (!picture || this.busyGroups.has(key)) return;
    this.busyGroups.add(key);
    const sent = await sendPicture(picture, { code: this.form.code, mark: this.mark });
    this.busyGroups.delete(key);
    if (this.life.isOver) return;
    const now = this.pictures(key);
    const at = now.findIndex((each) => isUnsent(each) && each.imgUrl === picture.imgUrl);
    // It was taken out meanwhile.
    if (sent && at < 0) void deletePicture(sent).catch(this.log);
    this.put(key, sent ? now.map((each, place) => (place === at ? sent : each)) : [...now]);
    // The network is back, also for the others.
    if (sent) this.sendAgain();
  }

  private sendAgain() {
    const waiting = Object.keys(this.values).filter((key) => this.pictures(key).some(hasFailed));
    forgetFailures();
    for (const key of waiting) this.put(key, [...this.pictures(key)]);
  }

  protected leave = async () => {
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    const isEmpty = this.record.data === undefined && !Object.keys(this.state.changed).length;
    if (isEmpty) return investStepNavigator.submitPop();
    await investStepNavigator.jumpPop();
  };
}
