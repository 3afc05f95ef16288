import { BasePage } from '@app/components/base';
import {
  chooseList,
  keyOf,
  overLimit,
  type PersonalLabel,
  type PersonEntry,
} from '@app/services/personSelection';
import { View } from 'react-native';
import { isMarked, toggle } from '../marks';
import { PickerLabelRow } from '../rows';

interface SelectLabelsParams {
  isMore?: boolean;
  fromPageScene?: string;
  fromInputName?: string;
  editIndex?: unknown;
  /** Gets what was chosen here. */
  callback?: (chosen: PersonEntry[]) => void;
}

/** All of the user's labels, to choose whole ones or to open them. */
export class SelectLabelsPage extends BasePage<'addressBookControl', SelectLabelsParams> {
  private before = new Set(chooseList().keys());
  private labels = this.pagedRows<PersonalLabel>({
    url: () => this.apis.labelListData,
    body: () => ({}),
    isLast: () => true,
  });

  componentDidMount() {
    this.labels.reload();
  }

  private leftButtonClick = () => {
    const known = new Set(this.labels.rows.map(keyOf));
    const chosen = [...chooseList()].filter(([key]) => known.has(key) || !this.before.has(key));
    if (chosen.length) this.props.callback?.(chosen.map(([, entry]) => entry));
    this.router.jumpPop();
  };

  private selectGroup = (label: PersonalLabel) => {
    const refusal = isMarked(label) ? undefined : overLimit([label]);
    if (refusal) return this.toast(refusal);
    toggle(label);
    this.forceUpdate();
  };

  private clickGroupItem = (label: PersonalLabel) => {
    const { fromInputName, isMore, editIndex, fromPageScene } = this.props;
    this.router.jumpToPage('selectLabelMembers', {
      data: label,
      list: label.list,
      selected: isMarked(label),
      fromInputName,
      isMore,
      editIndex,
      fromPageScene,
      callbackLabel: () => this.life.isOver || this.forceUpdate(),
    });
  };

  private renderLabel = ({ item, index }: { item: PersonalLabel; index: number }) => (
    <PickerLabelRow
      data={item}
      isMarked={isMarked(item)}
      isMore={this.props.isMore}
      onClickLabel={this.selectGroup}
      onOpen={this.clickGroupItem}
      hiddenSeparate={!index}
    />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '标签',
          leftButton: this.renderLeftButton({ onPress: this.leftButtonClick }),
        })}
        {this.renderFlatList<PersonalLabel>({ ...this.labels.list, renderItem: this.renderLabel })}
      </View>
    );
  }
}
