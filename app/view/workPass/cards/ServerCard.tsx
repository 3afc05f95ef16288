import { Image } from '@app/components/kit/Image';
import type { CardOffer } from '@app/components/workbench/workCards';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { CARD_MARGIN, CARD_PADDING, cardStyles } from './CardFrame';

/** A card that the server defines: its name over a picture that leads to a page. */
export function ServerCard({ offer: { name = '', otherCardInfo } }: { offer: CardOffer }) {
  if (!otherCardInfo) return null;
  const { imageUrlPath, urlPath } = otherCardInfo;
  const width = Dimensions.get('window').width - 2 * (CARD_MARGIN + CARD_PADDING);
  return (
    <TouchableOpacity
      style={[cardStyles.panel, styles.panel]}
      onPress={() => {
        if (urlPath) jumpToPage('webViewContainer', { url: urlPath, title: name });
      }}
    >
      <Text numberOfLines={1} style={[cardStyles.title, styles.plain]}>
        {name}
      </Text>
      <Image
        source={{ uri: imageUrlPath ?? '' }}
        style={[styles.picture, { width, height: (width * 237) / 654 }]}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  panel: { padding: CARD_PADDING, backgroundColor: color.container },
  picture: { marginTop: 12, borderRadius: 6 },
  plain: { color: color.textPrimary },
});
