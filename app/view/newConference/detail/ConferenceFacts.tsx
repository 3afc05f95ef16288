/*
 * Shows the name and dates of a conference and, in a frame, those of its places that are known.
 * Each place becomes a row of icon and text, some with a link that opens a page about it. The link
 * handlers check what their page needs and show a toast instead of opening it when that is
 * missing.
 */
import { Images, type Picture } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { newConference as strings } from '@app/services/strings/newConference';
import { color } from '@app/services/theme';
import { toastHelper } from '@app/services/toast';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ConferenceDetail, diningText, hallText, pairOf } from '../conference';

/**
 * Only the seat is required. "12-24" is passed on as x "12" and y "24", still texts; a missing
 * layout gives two empty texts and the page opens all the same.
 */
function openSeat({ seatNumber, layout, ballroom }: ConferenceDetail) {
  if (!seatNumber) return toastHelper.showMessage(strings.seatFault);
  jumpToPage('seatInformation', { layout: pairOf(layout), seatNumber: pairOf(seatNumber), ballroom });
}

/**
 * An empty list of tables counts as none. The hall may be known without it, so the row can be
 * there while its link ends in the toast.
 */
function openTable(details: ConferenceDetail) {
  const { currentDeskList, enterImg } = details;
  if (!currentDeskList?.length) return toastHelper.showMessage('无具体的位置信息');
  jumpToPage('dineSeatPage', {
    person: currentDeskList,
    seatLocation: diningText(details),
    seatImg: enterImg,
  });
}

/**
 * The page takes the coordinates under their long names; they go on as they came, number or text.
 */
const openPlace = ({ address, lat, lng }: ConferenceDetail) =>
  jumpToPage('newConferencePlace', { address, latitude: lat, longitude: lng });

interface FactProps {
  icon: Picture;
  text?: string;
  /**
   * Without it the row has no button, and onPress is never used.
   */
  link?: string;
  onPress?: () => void;
}

function Fact({ icon, text, link, onPress }: FactProps) {
  return (
    <View style={styles.fact}>
      <Image source={icon.source} style={styles.icon} />
      <Text numberOfLines={1} style={styles.factText}>
        {text}
      </Text>
      {link && (
        <TouchableOpacity role="button" hitSlop={10} onPress={onPress}>
          <Text style={styles.buttonText}>{link}</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

/** What, when and where, with the ways to the user's places. */
export function ConferenceFacts({ details }: { details: ConferenceDetail }) {
  const { name, startDate, endDate, hotel, ballroom, entertainHall, address } = details;
  // The !! matters: an empty text would otherwise stay in the list as '', which the filter below
  // does not remove, since it drops only false.
  const places: (FactProps | false)[] = [
    !!hotel && { icon: Images.NCF_hotel, text: hotel },
    !!ballroom && {
      icon: Images.NCF_seatNumber,
      text: hallText(details),
      link: '查看放大',
      onPress: () => openSeat(details),
    },
    !!entertainHall && {
      icon: Images.NCF_dineLocation,
      text: diningText(details),
      link: '查看放大',
      onPress: () => openTable(details),
    },
    !!address && {
      icon: Images.NCF_location,
      text: address,
      link: strings.lookMap,
      onPress: () => openPlace(details),
    },
  ];
  // Leaves the known places in the order above. With hotel and address alone there are two rows,
  // and with none the frame is not drawn.
  const shown = places.filter((place) => place !== false);
  // Each kind of place occurs at most once, which is why the address of its icon can serve as its
  // key.
  return (
    <View style={styles.block}>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <Fact icon={Images.NCF_clock} text={words`${startDate}~${endDate}`} />
      {shown.length > 0 && (
        <View style={styles.places}>
          {shown.map((place) => (
            <Fact key={place.icon.source.uri} {...place} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { padding: 16, marginBottom: 10, backgroundColor: color.container },
  name: { marginBottom: 6, fontSize: 18, lineHeight: 26, fontWeight: '500', color: color.textPrimary },
  places: {
    marginTop: 8,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.divider,
  },
  fact: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 16, height: 16 },
  factText: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  buttonText: { fontSize: 13, color: color.primary },
});
