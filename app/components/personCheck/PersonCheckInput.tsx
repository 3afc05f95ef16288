/*
 * Renders a titled field for one person, whose name can be typed and matched on the server or
 * picked through `selectUsers`. The value belongs to the parent; state holds only focus and the
 * last matches. Typing reports the name with an empty code and looks it up, and focusing a field
 * without a code looks again. Choosing a match or picking a person reports name and code together,
 * and a code closes the list.
 */
import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { BookMeetingApi } from '@app/services/api/BookMeetingApi';
import type { PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { points, web } from '../kit/web';
import { type Found, MatchPopout } from '../widgets/MatchPopout';

/** Without a code the name was only typed: nobody knows yet who it is. */
export interface NamedPerson {
  name: string;
  code: string;
}

interface PersonCheckInputProps {
  title: string;
  placeholder: string;
  value: NamedPerson;
  showBorder?: boolean;
  onChange: (person: NamedPerson) => void;
}

interface State {
  isFocused: boolean;
  /**
   * Undefined during a lookup, null after a failed one, otherwise the matches.
   */
  found?: Found<PersonEntry>;
}

/** One person, typed or picked. What was typed counts once a colleague of that name was chosen below it. */
export class PersonCheckInput extends BaseComponent<PersonCheckInputProps, State> {
  state: State = { isFocused: false };

  private type = (name: string) => {
    this.props.onChange({ name, code: '' });
    this.check(name);
  };

  private check(name: string) {
    // A shorter name leaves the old matches in state, but `render` hides the list by the same
    // limit of two characters.
    if (name.length < 2) return;
    this.setState({ found: undefined });
    this.fetch<PersonEntry[]>({
      url: BookMeetingApi.checkPerson,
      kind: 'person',
      body: { loginName: encodeURIComponent(name) },
      isBare: true,
      // An answer that is no array counts as a failure, so the popout is never handed anything it
      // cannot list.
      take: (found) => this.setState({ found: Array.isArray(found) ? found : null }),
      failed: () => this.setState({ found: null }),
    });
  }

  private focus = () => {
    const { name, code } = this.props.value;
    this.setState({ isFocused: true });
    if (!code) this.check(name);
  };

  /**
   * `displayName` wins over `name` and `id` over `code`: an empty `displayName` with name 'Li', no
   * `id` and code '7' gives { name: 'Li', code: '7' }. With neither `id` nor `code` the result
   * still counts as only typed.
   */
  private choose = ({ displayName, name, id, code }: PersonEntry) =>
    this.props.onChange({ name: displayName || name || '', code: id || code || '' });

  private pick = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, (persons) => {
      // An empty answer leaves the value as it was, and nothing is reported once the component's
      // life is over.
      if (persons?.length && !this.life.isOver) this.choose(persons[0] as PersonEntry);
    });

  render() {
    const { title, placeholder, value, showBorder = true } = this.props;
    const isOpen = this.state.isFocused && !value.code && value.name.length > 1;
    return (
      // Over what follows: nothing moves away from under a finger when the list goes.
      <View style={{ zIndex: isOpen ? 1 : 0 }}>
        <View style={styles.row}>
          <Text style={styles.title}>{title}</Text>
          <TextInput
            aria-label={title}
            style={styles.input}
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
        {isOpen && (
          <MatchPopout
            found={this.state.found}
            shown={({ id, displayName, departmentName }) => ({
              key: `${id}`,
              name: displayName,
              detail: departmentName,
            })}
            onChoose={this.choose}
          />
        )}
        {showBorder && <DividerLine style={styles.line} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { marginRight: 20, fontSize: 14, color: color.textPrimary, ...web({ width: points(75) }) },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 14, color: color.textPrimary },
  icon: { width: 20, height: 20 },
  line: { marginLeft: 16 },
});
