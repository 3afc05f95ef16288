import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { AppMenuItem } from '@app/services/appMenus';
import { color } from '@app/services/theme';
import { deepEqual } from 'fast-equals';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BasementEntry } from './BasementEntry';
import './cards';
import { Part } from '../Part';
import { type CardApis, type CardEntry, type CardLists, type CardOffer, isServerCard } from './cardEntries';
import { cardNamed } from './registry';
import { ServerCard } from './ServerCard';

export interface CardHostProps extends CardLists {
  apis: CardApis;
  allMenu?: AppMenuItem[];
  /** Offer of the way to the basement; an empty record when there is none. */
  basementData: Partial<CardOffer>;
}

interface CardHostState extends CardLists {
  basementData: Partial<CardOffer>;
  /** What the work tab handed over last. */
  given: Pick<CardHostProps, 'chosenData' | 'basementData'>;
}

/** Column of the user's cards on the work tab, with the button that leads to their choice. */
export class CardHost extends BasePage<'main', CardHostProps, CardHostState> {
  state: CardHostState = {
    chosenData: this.props.chosenData,
    excludedData: this.props.excludedData,
    basementData: this.props.basementData,
    given: this.props,
  };
  apis = this.props.apis;

  static getDerivedStateFromProps(props: CardHostProps, { given }: CardHostState) {
    const { chosenData, excludedData, basementData } = props;
    return {
      given: props,
      ...(chosenData !== given.chosenData && { chosenData, excludedData }),
      ...(basementData !== given.basementData && { basementData }),
    };
  }

  componentDidMount() {
    this.hear('updateCards', this.takeLists);
  }

  /** Some cards load again whenever the column is drawn, so it is drawn only for a reason. */
  shouldComponentUpdate(_: CardHostProps, state: CardHostState) {
    const { chosenData, basementData } = this.state;
    return state.chosenData !== chosenData || !deepEqual(state.basementData, basementData);
  }

  private takeLists = ({ chosenData, excludedData }: CardLists) =>
    this.setState({ chosenData, excludedData });

  private openEditor = () => {
    const { chosenData, excludedData, basementData } = this.state;
    this.router.jumpToPage('workPassCard', {
      apis: this.apis,
      chosenData,
      excludedData,
      basementData,
      callback: this.takeLists,
    });
  };

  private renderCard = (entry: CardEntry) => {
    if (isServerCard(entry))
      return (
        <Part key={`other${entry.code}`}>
          <ServerCard offer={entry} />
        </Part>
      );
    const { funName, outDate } = entry as { funName?: string; outDate?: boolean };
    const Card = funName ? cardNamed(funName) : undefined;
    return Card ? (
      <Part key={funName}>
        <Card apis={this.apis} outDate={outDate} moduleName="main" />
      </Part>
    ) : null;
  };

  render() {
    const { chosenData, basementData } = this.state;
    return (
      <View style={styles.ground}>
        {chosenData.map(this.renderCard)}
        <TouchableOpacity role="button" style={styles.choose} onPress={this.openEditor}>
          <Image source={this.Images.ic_vodOror_panel.source} style={styles.chooseIcon} />
          <Text style={styles.chooseText}>自定义卡片</Text>
        </TouchableOpacity>
        <BasementEntry offer={basementData} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  choose: {
    width: 114,
    height: 34,
    marginTop: 24,
    marginBottom: 150,
    borderRadius: 17,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  chooseIcon: { width: 16, height: 16, marginRight: 6 },
  chooseText: { fontSize: 13, color: color.textPrimary },
  ground: { backgroundColor: color.background },
});
