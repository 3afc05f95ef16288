import { FlatList } from '@app/components/kit/FlatList';
import { PopupPage } from '@app/components/kit/PopupPage';
import { EmptyDataView } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import type { MapPlace } from '@app/services/map';
import type { Ref } from 'react';
import { Dimensions } from 'react-native';
import { PlaceRow } from './PlaceRow';

/** Of the page, which stays in sight above. */
const ABOVE = 120;

interface PlaceSearchPopupProps {
  ref: Ref<PopupPage>;
  places: readonly MapPlace[];
  onBack: () => void;
}

/** What a search has found. The page and the list below it hear of the one that is tapped. */
export function PlaceSearchPopup({ ref, places, onBack }: PlaceSearchPopupProps) {
  const choose = (place: MapPlace) => {
    eventBus.emit('storageSearchData', place);
    eventBus.emit('refreshData', place);
  };
  return (
    <PopupPage
      ref={ref}
      animateType="bottomup"
      height={Dimensions.get('window').height - ABOVE}
      onBack={onBack}
    >
      <FlatList
        data={places}
        renderItem={({ item }) => <PlaceRow place={item} onPress={() => choose(item)} />}
        usualRowHeight={60}
        ListEmptyComponent={<EmptyDataView message="无结果" style={{ marginTop: 80 }} />}
      />
    </PopupPage>
  );
}
