import { color } from '@app/services/theme';
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { FlatList } from '../kit/FlatList';
import { type MonthSectionData, monthLayout } from './months';

interface MonthListProps {
  sections: MonthSectionData[];
  renderMonth: (month: MonthSectionData) => ReactNode;
  /** The month that the list opens on. */
  firstShown: number;
  isRefreshing: boolean;
  loadEarlier: () => void;
  loadLater: () => void;
  /** How near to the end later months are loaded, in visible lengths. */
  endThreshold: number;
}

/** Its holidays may come when the days already stand there. */
function Month({ month, renderMonth }: Pick<MonthListProps, 'renderMonth'> & { month: MonthSectionData }) {
  const [whole, setWhole] = useState<MonthSectionData>();
  useEffect(() => {
    let isGone = false;
    void month.whole?.then((arrived) => isGone || setWhole(arrived));
    return () => {
      isGone = true;
    };
  }, [month]);
  return renderMonth(whole ?? month);
}

/** Months one below the other; a spinner while there is none. */
export function MonthList({ sections, renderMonth, ...props }: MonthListProps) {
  if (!sections.length) {
    return (
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <ActivityIndicator color={color.primary} />
      </View>
    );
  }
  return (
    <FlatList
      data={sections}
      renderItem={({ item }) => <Month month={item} renderMonth={renderMonth} />}
      keyExtractor={({ title }) => title}
      getItemLayout={monthLayout}
      initialScrollIndex={props.firstShown}
      refreshing={props.isRefreshing}
      onRefresh={props.loadEarlier}
      onEndReached={props.loadLater}
      onEndReachedThreshold={props.endThreshold}
    />
  );
}
