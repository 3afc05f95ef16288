import { color } from '@app/services/theme';
import { createRef } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { BaseComponent } from '../../base';
import { DividerLine } from '../../formRow/DividerLine';
import { Image } from '../../kit/Image';
import { elementOf } from '../../kit/web';
import { linesCut } from './linesCut';

interface GroupMember {
  displayName?: string;
  userName?: string;
  name?: string;
}

interface MemberGroupFieldProps<M extends GroupMember> {
  /** The owner's own list: who is taken out leaves it. */
  group?: M[];
  title?: string;
  /** Beside the title, with blanks of its own. */
  hint?: string;
  /** The hint stands in brackets. */
  bracketHint?: boolean;
  /** A star behind the title. */
  vereist?: boolean;
  placeholder?: string;
  /** How many there are, at the end of the title's row. */
  number?: number;
  canIDelete?: boolean;
  /** The members are those that something is shared with: the question before one leaves says so. */
  isUnique?: boolean;
  /** Who can't be taken out. */
  stays?: (member: M) => boolean;
  /** Without the question. */
  removesAtOnce?: boolean;
  /** In each name, to say that a tap takes it out. */
  mark?: ImageSourcePropType;
  deleteCallback?: (index: number, member: M) => void;
  /** Opens the owner's picker. */
  onclick?: () => void;
  /** Shows so many lines of names, and a button for `more`. */
  numberOfLines?: number;
  more?: () => void;
  /** Each name with a mark of its own to take it out, and a button to add others. */
  chipMode?: boolean;
  showBottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

const nameOf = ({ displayName, userName, name }: GroupMember) => displayName || userName || name || '';

/** Form row with a group of people. */
export class MemberGroupField<M extends GroupMember> extends BaseComponent<
  MemberGroupFieldProps<M>,
  { shown?: number }
> {
  /** `shown` is absent until the lines have been counted. */
  state: { shown?: number } = {};
  private isItEdit = false;
  private names = createRef<View>();

  componentDidMount() {
    this.cut();
  }

  componentDidUpdate(before: MemberGroupFieldProps<M>) {
    if (before !== this.props && this.state.shown !== undefined) this.setState({ shown: undefined });
    else this.cut();
  }

  private get group() {
    return this.props.group ?? [];
  }

  private cut() {
    const { numberOfLines } = this.props;
    const names = elementOf(this.names.current);
    if (!numberOfLines || !names || this.state.shown !== undefined) return;
    const tops = Array.from(names.children, (name) => (name as HTMLElement).offsetTop);
    this.setState({ shown: linesCut(tops, numberOfLines) });
  }

  /** From now on nobody is an answer, too. */
  setIsItEdit() {
    this.isItEdit = true;
  }

  onclick = () => this.props.onclick?.();

  async deletePeople(index: number) {
    const { canIDelete, isUnique, removesAtOnce } = this.props;
    const member = this.group[index];
    if (!canIDelete || !member || this.props.stays?.(member)) return;
    if (removesAtOnce) return this.remove(member);
    const name = nameOf(member);
    const question = isUnique ? `是否取消对 ${name} 共享？` : `是否删除人员 ${name} ？`;
    if (await this.confirmed(question, { title: '提示' })) this.remove(member);
  }

  private remove(member: M) {
    const index = this.group.indexOf(member);
    if (index < 0) return;
    this.group.splice(index, 1);
    this.setState({ shown: undefined });
    this.props.deleteCallback?.(index, member);
  }

  private renderTitle() {
    const { title, hint, bracketHint, vereist, number, chipMode } = this.props;
    return (
      <View style={styles.title}>
        <Text style={styles.heading}>
          <Text>{title}</Text>
          {vereist && <Text style={styles.star}> * </Text>}
          {hint ? <Text style={styles.note}>{bracketHint ? `  ( ${hint} )` : hint}</Text> : null}
        </Text>
        {number !== undefined && !chipMode && <Text style={styles.titleText}>{`${number}人`}</Text>}
        {chipMode ? (
          <TouchableOpacity role="button" hitSlop={10} style={styles.add} onPress={this.onclick}>
            <Image source={this.Images.Rule_ContactAddd.source} style={styles.icon} />
            <Text style={styles.link}>添加</Text>
          </TouchableOpacity>
        ) : (
          <Image source={this.Images.ic_right_arrow.source} style={styles.arrow} />
        )}
      </View>
    );
  }

  private renderName = (member: M, index: number) => {
    const { canIDelete, chipMode, mark } = this.props;
    const name = nameOf(member);
    const text = <Text style={[styles.text, chipMode && styles.bold, styles.plain]}>{name}</Text>;
    if (chipMode) {
      return (
        <View key={`${name}${index}`} style={styles.name}>
          {text}
          {canIDelete && (
            <TouchableOpacity
              role="button"
              aria-label={`删除${name}`}
              hitSlop={8}
              onPress={() => this.deletePeople(index)}
            >
              <Image source={this.Images.Rule_ContactAdd.source} style={styles.icon} />
            </TouchableOpacity>
          )}
        </View>
      );
    }
    return (
      <TouchableOpacity
        key={`${name}${index}`}
        role={canIDelete ? 'button' : undefined}
        disabled={!canIDelete}
        style={styles.name}
        onPress={() => this.deletePeople(index)}
      >
        {text}
        {canIDelete && mark && <Image source={mark} style={styles.icon} />}
      </TouchableOpacity>
    );
  };

  private renderNames() {
    const { group } = this;
    const { more } = this.props;
    const { shown = group.length } = this.state;
    if (!group.length) {
      if (!this.isItEdit && !this.props.placeholder) return null;
      return <Text style={[styles.text, styles.empty]}>{this.isItEdit ? '无' : this.props.placeholder}</Text>;
    }
    return (
      <>
        <View ref={this.names} style={styles.names}>
          {group.slice(0, shown).map(this.renderName)}
        </View>
        {shown < group.length && (
          <TouchableOpacity role="button" hitSlop={8} style={styles.more} onPress={() => more?.()}>
            <Text style={styles.link}>更多</Text>
          </TouchableOpacity>
        )}
      </>
    );
  }

  render() {
    const { chipMode, showBottomBorder, style } = this.props;
    const title = this.renderTitle();
    const names = this.renderNames();
    const isOneButton = !chipMode && !this.group.length;
    return (
      <View style={[styles.ground, style]}>
        {isOneButton ? (
          <TouchableOpacity role="button" onPress={this.onclick}>
            {title}
            {names}
          </TouchableOpacity>
        ) : (
          <>
            {chipMode ? (
              title
            ) : (
              <TouchableOpacity role="button" onPress={this.onclick}>
                {title}
              </TouchableOpacity>
            )}
            {names}
          </>
        )}
        {showBottomBorder && <DividerLine />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  heading: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  arrow: { width: 17, height: 17, resizeMode: 'contain' },
  add: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 16, height: 16 },
  names: { paddingHorizontal: 16, paddingBottom: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  name: {
    minHeight: 28,
    maxWidth: '100%',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: color.background,
  },
  text: { fontSize: 14, lineHeight: 20 },
  bold: { fontWeight: '600' },
  empty: { paddingHorizontal: 16, paddingBottom: 12, color: color.colorPlaceholder },
  more: { alignSelf: 'flex-end', paddingHorizontal: 16, paddingBottom: 12 },
  star: { fontSize: 16, color: color.primary },
  note: { fontSize: 12, wordBreak: 'keep-all', color: color.textSecondary },
  titleText: { fontSize: 14, color: color.textSecondary },
  link: { fontSize: 14, color: color.primary },
  plain: { color: color.textPrimary },
  ground: { backgroundColor: color.container },
});
