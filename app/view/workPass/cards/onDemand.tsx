import { color } from '@app/services/theme';
import { Component, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardStyles } from './CardFrame';
import type { CardProps } from './registry';

/** A card whose code is fetched when it is first shown. What could not be fetched is tried again with the column. */
export function onDemand(load: () => Promise<ComponentType<CardProps>>): ComponentType<CardProps> {
  let Card: ComponentType<CardProps> | undefined;
  return class extends Component<CardProps> {
    private isGone = false;
    private isLoading = false;

    componentDidMount() {
      this.isGone = false;
      this.fetch();
    }

    componentDidUpdate() {
      this.fetch();
    }

    componentWillUnmount() {
      this.isGone = true;
    }

    private fetch() {
      if (Card || this.isLoading) return;
      this.isLoading = true;
      load()
        .then((loaded) => {
          Card = loaded;
          if (!this.isGone) this.forceUpdate();
        })
        .catch(() => {})
        .finally(() => {
          this.isLoading = false;
        });
    }

    render() {
      if (Card) return <Card {...this.props} />;
      return <View style={[cardStyles.panel, styles.waiting]} />;
    }
  };
}

const styles = StyleSheet.create({
  waiting: { height: 120, backgroundColor: color.container },
});
