import type { Refusal } from '@app/services/request/ask';
import type { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { appStyles, color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { BasePage } from '../base';
import { BackKey } from '../kit/backKey';
import { PullScrollView, type PullScrollViewProps } from '../kit/PullScrollView';
import type { Loaded } from '../records/Loaded';
import { changedIn, fittingIn, without } from './changes';
import { FormButtons } from './FormButtons';
import { FormRows } from './FormRows';
import type { FormField } from './fields';
import { type Kept, KeptEntries } from './KeptEntries';
import { firstProblem, type Problem, trimmed } from './problems';
import type { FormLook } from './rows/props';

interface FormState<V, K> {
  /** The newest record, or what a new one begins with. */
  given: V;
  /** What the user has changed in it: that alone is kept. */
  changed: Partial<V>;
  /** What the page has asked the server for, and its rows depend on. */
  known: Partial<K>;
  /** The row that kept the form from being sent. */
  wrong?: string;
}

interface Sending<V> {
  text: string;
  /** In the navigation bar, not under the form. */
  isInBar?: boolean;
  /** Always in sight under the form, not at its end. */
  isFixed?: boolean;
  /** In small letters under the button. */
  note?: string;
  /** There is nothing to send: the form is only read. */
  isAbsent?: boolean;
  /** The button is grey and deaf. */
  isOff?: (values: V) => boolean;
  /** `send` says itself what is waited for, by `this.life.wait(text)`. */
  tellsItself?: boolean;
}

/**
 * A form to fill in or to change: a table of rows, what becomes of them when the app ends, the check, sending once, and
 * the way out. See the section about forms in `../base/README.md`.
 */
export abstract class FormPage<
  M extends string,
  P extends object,
  V extends object,
  K extends object = {},
> extends BasePage<M, P & { title?: string }, FormState<V, K>> {
  /** `this.begin(values)` with the record that is changed, or what a new one begins with. */
  abstract state: FormState<V, K>;
  /** Asked for again when `known` has changed: a row is drawn anew when its field is another one. */
  protected abstract rows(known: Partial<K>): readonly FormField<V>[];
  /**
   * Sends what was entered. Then the page closes, and tells the text that this gives; a function is called in its place
   * for another way on. False: the form stays, because the user has thought better of it. What it rejects with is told
   * by `refused`.
   */
  protected abstract send(values: V): Promise<string | (() => void) | false | void>;
  /**
   * Name of the draft, the code of the record that is changed, and what is not kept. Absent: part of another form, which
   * has a draft.
   */
  protected kept?: { as: string; of?: string; without?: readonly (keyof V)[] };

  /** What sends the form when nothing may arrive twice. */
  protected delivery?: Delivery;

  protected title = (this.props as { title?: string }).title;
  protected titleStyle?: TextStyle;
  protected sending: Sending<V> = { text: '提交' };
  /**
   * What becomes of a form that was begun and left: it is gone, after the question `asks` if there is one. With `keeps`
   * the next opening begins with it, if the answer to the question is 保存.
   */
  protected leaving: { asks?: string; keeps?: boolean } = {};
  /** What the form is filled with; until it is there, it stands in the form's place. */
  protected record?: Loaded<any>;
  protected look: FormLook = {};

  /** After an entry, also after those of a draft: for what follows from it. Other values that this gives are entered. */
  protected entered(_changed: Partial<V>): Partial<V> | void {}
  /** Why the form can't be sent yet, such as approvers that are still asked for; an empty text is not told. */
  protected waitsFor(): string | undefined {
    return undefined;
  }
  /** What no single row is to blame for. `at` names the row that is shown. */
  protected problem(_values: V): Problem | undefined {
    return undefined;
  }
  /** Why it is not sent, for forms that tell what is missing in another order than that of their rows. */
  protected problemIn(values: V): Problem | undefined {
    return firstProblem(this.fields, values) ?? this.problem(values);
  }
  /** What the user reads when neither the server nor the phone has said why it failed. */
  protected failText?: string;
  protected refused(text: string, _refusal: Refusal) {
    this.toast(text);
  }
  /** What stands above or below the rows. */
  protected around(rows: ReactNode): ReactNode {
    return rows;
  }
  /** What stays in sight under the form, such as the ways to others. */
  protected foot(): ReactNode {
    return undefined;
  }
  /** What comes below the button and scrolls with the form, such as what was sent before. */
  protected below(): ReactNode {
    return undefined;
  }
  /** What a pull-down of the page loads anew. */
  protected pull(): Pick<PullScrollViewProps, 'refreshing' | 'onRefresh'> | undefined {
    return undefined;
  }
  /** The lesser button, before the one that sends the form. */
  protected besideSending?: { title: string; onPress: () => void };
  /** Beside the title, before the button that sends the form if that stands there, too. */
  protected barButton(): ReactNode {
    return undefined;
  }

  protected begin(given: V): FormState<V, K> {
    return { given, changed: {}, known: {} };
  }

  private ownDraft?: ReturnType<typeof draftOf<Kept<V>>>;
  private get draft() {
    if (this.kept) this.ownDraft ??= draftOf<Kept<V>>(this.kept.as);
    return this.ownDraft;
  }
  private isGivenUp = false;
  private made?: { known: Partial<K>; fields: readonly FormField<V>[] };
  private scroller = createRef<PullScrollView>();

  private joined?: FormState<V, K> & { values: V };
  protected get values(): V {
    const { given, changed } = this.state;
    if (this.joined?.given !== given || this.joined.changed !== changed)
      this.joined = { ...this.state, values: { ...given, ...changed } };
    return this.joined.values;
  }

  protected get fields() {
    const { known } = this.state;
    if (this.made?.known !== known) this.made = { known, fields: this.rows(known) };
    return this.made.fields;
  }

  /** Takes what the user has entered. */
  protected enter = (entries: Partial<V>) =>
    this.take(entries, () => {
      const following = this.entered(entries);
      // What was entered with it stays, as in a draft.
      if (following) this.take({ ...following, ...entries });
    });

  private take(entries: Partial<V>, after?: () => void) {
    this.setState(
      ({ given, changed }) => ({ changed: changedIn(given, { ...changed, ...entries }), wrong: undefined }),
      after,
    );
  }

  /** Fills in what the user has not changed: the newest record, or what the server proposes. */
  protected fill = (values: Partial<V>) =>
    this.setState(({ given, changed }) => {
      const newest = { ...given, ...values };
      return { given: newest, changed: changedIn(newest, changed) };
    });

  /** What was given stands there again in place of what the user has entered. */
  protected forget = (...keys: (keyof V)[]) =>
    this.setState(({ changed }) => ({ changed: without(changed, keys) }));

  /** Keeps what the server has told for the rows, which are made again. */
  protected know = (known: Partial<K>, after?: () => void) =>
    this.setState((state) => ({ known: { ...state.known, ...known } }), after);

  private change = (key: string, value: unknown) => this.enter({ [key]: value } as Partial<V>);

  private restore = (kept: Partial<V>) => {
    const fitting = fittingIn(this.state.given, kept);
    // What followed from them was entered, too, and is kept with them.
    if (Object.keys(fitting).length) this.take(fitting, () => void this.entered(fitting));
  };

  /** Tells what is wrong, and leads there. */
  protected show({ text, at }: Problem) {
    this.toast(text);
    this.setState({ wrong: at }, () => this.reveal(at));
  }

  protected reveal(row: string) {
    this.scroller.current
      ?.getScrollableNode()
      .querySelector(`[id="${row}"]`)
      ?.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }

  protected apply = () => {
    if (this.life.isBusy) return;
    const waiting = this.waitsFor() ?? this.recordMissing();
    if (waiting !== undefined) return waiting ? this.toast(waiting) : undefined;
    const values = trimmed(this.fields, this.values);
    const problem = this.problemIn(values);
    if (problem) return this.show(problem);
    void this.busily(
      async () => {
        const told = await this.send(values);
        if (told === false) return;
        void this.draft?.drop();
        if (!this.life.isOver) this.close(told);
      },
      {
        loading: !this.sending.tellsItself,
        failText: this.failText,
        failed: (text, refusal) => this.refused(text, refusal),
      },
    );
  };

  /** Whoever saved without it would put the defaults in its place. */
  private recordMissing() {
    if (!this.record || this.record.hasArrived) return undefined;
    if (!this.record.isAsking) this.record.load();
    return '正在加载，请稍候';
  }

  /** The server has it: after a fault of ours nobody may be told to send it again. */
  private close(next: string | (() => void) | void) {
    try {
      if (typeof next === 'function') return next();
    } catch (error) {
      reportError(error);
    }
    if (typeof next === 'string') this.toast(next);
    this.router.jumpPop();
  }

  protected leave = async () => {
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    const { asks, keeps } = this.leaving;
    const isTouched = Object.keys(this.state.changed).length > 0;
    if (asks && isTouched && keeps) return this.askToKeep(asks);
    if (!asks || !isTouched || (await this.confirmed(asks))) this.router.jumpPop();
  };

  /** The back key leaves the question, and the form as it is. */
  private askToKeep(content: string) {
    const close = (isGivenUp: boolean) => () => {
      this.isGivenUp = isGivenUp;
      this.router.jumpPop();
    };
    this.renderDialog({
      title: '温馨提示',
      content,
      cancel: '不保存',
      confirm: '保存',
      cancelFun: close(true),
      confirmFun: close(false),
    });
  }

  private renderForm = () => {
    const { text, isInBar, isFixed, isAbsent, note, isOff } = this.sending;
    const send = { title: text, isDisabled: isOff?.(this.values), onPress: this.apply };
    const buttons = !isInBar && !isAbsent && <FormButtons send={send} beside={this.besideSending} />;
    const rows = (
      <FormRows
        fields={this.fields}
        values={this.values}
        {...this.look}
        wrong={this.state.wrong}
        onChange={this.change}
      />
    );
    return (
      <>
        <PullScrollView
          ref={this.scroller}
          {...this.pull()}
          style={{ flex: 1 }}
          keyboardShouldPersistTaps="handled"
        >
          {this.around(rows)}
          {!isFixed && buttons}
          {note && <Text style={styles.note}>{note}</Text>}
          {this.below()}
        </PullScrollView>
        {isFixed && buttons}
        {this.foot()}
      </>
    );
  };

  render() {
    const { text: title, isInBar, isOff } = this.sending;
    const disable = isOff?.(this.values);
    const color = disable ? appStyles.color.textSecondary : undefined;
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.title,
          titleStyle: this.titleStyle,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: (
            <>
              {this.barButton()}
              {isInBar && this.renderRightButton({ title, disable, color, onPress: this.apply })}
            </>
          ),
        })}
        {this.record ? this.record.render(this.renderForm) : this.renderForm()}
        {this.draft && (!this.record || this.record.hasArrived) && (
          <KeptEntries<Partial<V>>
            draft={this.draft}
            of={this.kept?.of}
            first={nothing}
            entries={without(this.state.changed, this.kept?.without)}
            besides={this.kept?.without?.map((key) => this.values[key])}
            delivery={this.delivery}
            onRestore={this.restore}
            isSending={() => this.life.isBusy}
            isStillWanted={() => !!this.leaving.keeps && !this.isGivenUp}
          />
        )}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const nothing = {};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  note: {
    marginTop: -12,
    marginBottom: 24,
    fontSize: 12,
    textAlign: 'center',
    color: color.textSecondary,
  },
});
