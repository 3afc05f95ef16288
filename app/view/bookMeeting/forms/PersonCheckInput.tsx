import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { keepsFocus } from '@app/components/kit/web';
import { BookMeetingApi } from '@app/services/api/BookMeetingApi';
import type { PersonEntry } from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import type { NamedPerson } from './meeting/booking';

interface PersonCheckInputProps {
  title: string;
  placeholder: string;
  value: NamedPerson;
  showBorder?: boolean;
  onChange: (person: NamedPerson) => void;
}

interface State {
  isFocused: boolean;
  /** Undefined while the server looks; null when it could not. */
  found?: readonly PersonEntry[] | null;
}

/** One person, typed or picked. What was typed counts once a colleague of that name was chosen below it. */
export class PersonCheckInput extends BaseComponent<PersonCheckInputProps, State> {
  state: State = { isFocused: false };

  private type = (name: string) => {
    this.props.onChange({ name, code: '' });
    this.check(name);
  };

  private check(name: string) {
    if (name.length < 2) return;
    this.setState({ found: undefined });
    this.fetch<PersonEntry[]>({
      url: BookMeetingApi.checkPerson,
      body: { loginName: encodeURIComponent(name) },
      isBare: true,
      take: (found) => this.setState({ found: Array.isArray(found) ? found : null }),
      failed: () => this.setState({ found: null }),
    });
  }

  private focus = () => {
    const { name, code } = this.props.value;
    this.setState({ isFocused: true });
    if (!code) this.check(name);
  };

  private choose = ({ displayName, name, id, code }: PersonEntry) =>
    this.props.onChange({ name: displayName || name || '', code: id || code || '' });

  private pick = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, ([person]) => {
      if (person && !this.life.isOver) this.choose(person as PersonEntry);
    });

  private renderFound() {
    const { color } = appStyles;
    const { found } = this.state;
    const word = found === undefined ? '正在匹配中' : found === null ? '匹配内容失败' : '未找到匹配内容';
    return (
      <View style={[styles.found, { borderColor: color.divider, backgroundColor: color.container }]}>
        {found?.length ? (
          <ScrollView keyboardShouldPersistTaps="handled">
            {found.map((person) => (
              <TouchableOpacity
                key={person.id}
                role="button"
                {...keepsFocus}
                style={styles.person}
                onPress={() => this.choose(person)}
              >
                <Text style={{ fontSize: 14, color: color.textPrimary }}>{person.displayName}</Text>
                <Text numberOfLines={1} style={[styles.department, { color: color.textSecondary }]}>
                  {person.departmentName}
                </Text>
              </TouchableOpacity>
            ))}
          </ScrollView>
        ) : (
          <Text style={[styles.word, { color: color.textSecondary }]}>{word}</Text>
        )}
      </View>
    );
  }

  render() {
    const { color } = appStyles;
    const { title, placeholder, value, showBorder = true } = this.props;
    const isOpen = this.state.isFocused && !value.code && value.name.length > 1;
    return (
      // Over what follows: nothing moves away from under a finger when the list goes.
      <View style={{ zIndex: isOpen ? 1 : 0 }}>
        <View style={styles.row}>
          <Text style={[styles.title, { color: color.textPrimary }]}>{title}</Text>
          <TextInput
            aria-label={title}
            style={[styles.input, { color: color.textPrimary }]}
            placeholder={placeholder}
            placeholderTextColor={color.colorPlaceholder}
            value={value.name}
            onChangeText={this.type}
            onFocus={this.focus}
            onBlur={() => this.setState({ isFocused: false })}
          />
          <TouchableOpacity role="button" aria-label={`选择${title}`} hitSlop={10} onPress={this.pick}>
            <Image source={this.Images.RMR_selectPerson.source} style={styles.icon} />
          </TouchableOpacity>
        </View>
        {isOpen && this.renderFound()}
        {showBorder && <DividerLine style={styles.line} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { width: 75, marginRight: 20, fontSize: 14 },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 14 },
  icon: { width: 20, height: 20 },
  found: {
    position: 'absolute',
    top: 44,
    left: 16,
    right: 16,
    maxHeight: 176,
    borderWidth: 1,
    borderRadius: 6,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.12)',
  } as object,
  person: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  department: { flex: 1, fontSize: 12 },
  word: { paddingHorizontal: 12, fontSize: 14, lineHeight: 44 },
  line: { marginLeft: 16 },
});
