import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface Option {
  code: string;
  name: string;
}

const isAmong = (options: readonly Option[], { code }: Option) => options.some((each) => each.code === code);

interface RowsProps<T extends Option> {
  options: readonly T[];
  isChosen: (option: T) => boolean;
  role: 'radio' | 'checkbox';
  onPress: (option: T) => void;
}

function OptionRows<T extends Option>({ options, isChosen, role, onPress }: RowsProps<T>) {
  if (!options.length) return <EmptyDataView />;
  return (
    <ScrollView>
      {options.map((option) => (
        <View key={option.code}>
          <TouchableOpacity
            role={role}
            aria-checked={isChosen(option)}
            style={styles.row}
            onPress={() => onPress(option)}
          >
            <Image
              source={(isChosen(option) ? Images.ic_travelSelected : Images.ic_travelSelect).source}
              style={styles.mark}
            />
            <Text style={styles.name}>{option.name}</Text>
          </TouchableOpacity>
          <DividerLine style={styles.line} />
        </View>
      ))}
    </ScrollView>
  );
}

const height = () => (Dimensions.get('window').height * 2) / 3;

interface Pick<T extends Option> {
  title: string;
  options: readonly T[];
  current?: Option;
  /** The caller closes the sheet, or shows the next choice in it. */
  onClickItem: (option: T) => void;
}

/** One option of a list. Choices that follow each other come in the same sheet. */
export class CheckItemPicker extends Component<{}, { pick?: Pick<any> }> {
  state: { pick?: Pick<any> } = {};
  private popup = createRef<PopupPage>();

  ModalShow<T extends Option>(pick: Pick<T>) {
    this.setState({ pick });
    this.popup.current?.show();
  }

  ModalHide() {
    this.popup.current?.dismiss();
  }

  render() {
    const { pick } = this.state;
    return (
      <PopupPage ref={this.popup} animateType="bottomup" height={height()}>
        <View style={styles.header}>
          <Text style={styles.title}>{pick?.title}</Text>
        </View>
        <DividerLine />
        {pick && (
          <OptionRows
            key={pick.options[0]?.code}
            role="radio"
            options={pick.options}
            isChosen={({ code }) => code === pick.current?.code}
            onPress={pick.onClickItem}
          />
        )}
      </PopupPage>
    );
  }
}

interface ProblemDescribePopupProps {
  title: string;
  list: readonly Option[];
  isSelectData: readonly Option[];
  choosenData: (chosen: readonly Option[]) => void;
}

/** Several options of a list. */
export class ProblemDescribePopup extends Component<
  ProblemDescribePopupProps,
  { pending: readonly Option[] }
> {
  state: { pending: readonly Option[] } = { pending: [] };
  private popup = createRef<PopupPage>();

  ModalShow() {
    this.setState((_, { list, isSelectData }) => ({
      pending: list.filter((option) => isAmong(isSelectData, option)),
    }));
    this.popup.current?.show();
  }

  private turn = (option: Option) =>
    this.setState(({ pending }) => ({
      pending: isAmong(pending, option)
        ? pending.filter(({ code }) => code !== option.code)
        : [...pending, option],
    }));

  private close = () => this.popup.current?.dismiss();

  private BackData = () => {
    // Numbers as codes stand in their order, whatever was ticked first: the keys of a record do that.
    const byCode = Object.fromEntries(this.state.pending.map((option) => [option.code, option]));
    this.props.choosenData(Object.values(byCode));
    this.close();
  };

  render() {
    const button = (label: string, color: string, onPress: () => void) => (
      <TouchableOpacity role="button" style={styles.button} onPress={onPress}>
        <Text style={{ fontSize: 15, color }}>{label}</Text>
      </TouchableOpacity>
    );
    return (
      <PopupPage ref={this.popup} animateType="bottomup" height={height()}>
        <View style={styles.header}>
          {button('取消', color.textSecondary, this.close)}
          <Text style={styles.title}>{this.props.title}</Text>
          {button('完成', color.primary, this.BackData)}
        </View>
        <DividerLine />
        <OptionRows
          role="checkbox"
          options={this.props.list}
          isChosen={(option) => isAmong(this.state.pending, option)}
          onPress={this.turn}
        />
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  header: { height: 48, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 16, fontWeight: '500', textAlign: 'center', color: color.textPrimary },
  button: { height: 48, paddingHorizontal: 16, justifyContent: 'center' },
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  mark: { width: 20, height: 20, marginRight: 12 },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  line: { marginHorizontal: 16 },
});
