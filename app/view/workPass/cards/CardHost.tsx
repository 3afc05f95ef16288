import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import {
  type CardEntry,
  type CardLists,
  type CardOffer,
  isServerCard,
} from '@app/components/workbench/workCards';
import { color } from '@app/services/theme';
import { deepEqual } from 'fast-equals';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BasementEntry } from './BasementEntry';
import './cards';
import { Part } from '../Part';
import { type CardApis, cardNamed } from './registry';
import { ServerCard } from './ServerCard';

interface CardHostProps extends CardLists {
  apis: CardApis;
  /** Offer of the way to the basement; an empty record when there is none. */
  basementData: Partial<CardOffer>;
  /** Takes what the user has made of the lists. */
  onChange: (lists: CardLists) => void;
}

/** Column of the user's cards on the work tab, with the button that leads to their choice. */
export class CardHost extends BasePage<'main', CardHostProps> {
  apis = this.props.apis;

  /** Some cards load again whenever the column is drawn, so it is drawn only for a reason. */
  shouldComponentUpdate({ chosenData, basementData }: CardHostProps) {
    return chosenData !== this.props.chosenData || !deepEqual(basementData, this.props.basementData);
  }

  private openEditor = () => {
    const { chosenData, excludedData, basementData, onChange } = this.props;
    this.router.jumpToPage('workPassCard', {
      apis: this.apis,
      chosenData,
      excludedData,
      basementData,
      callback: onChange,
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
    const { chosenData, basementData } = this.props;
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
