import { Image } from '@app/components/kit/Image';
import { SettingApi } from '@app/services/api/SettingApi';
import { config } from '@app/services/config';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { FavouriteKind } from './kinds';

/** A news item or a dispatch that the user has marked. */
interface InformationFavourite {
  code: string;
  webId: string;
  listId: string;
  listItemId: string;
  type: string;
  title: string;
  source?: string;
  releaseTime?: string;
  imageUrl?: string;
}

const { Information, MyCollection } = config;

const newsTitles: Record<string, string> = {
  New: Information.newsDetail,
  PartyNew: Information.partyNew,
};
const dispatchTitles: Record<string, string> = {
  Department: Information.departmentNotice,
  Important: Information.importantNotice,
  Meeting: Information.meetingRecord,
  Unit: Information.unitNotice,
  PartyNotice: Information.partyNotice,
};

function openNews(favourite: InformationFavourite, title: string) {
  const { type: className, title: newtitle, releaseTime: newtime, ...item } = favourite;
  const { webId, listId, listItemId, source } = item;
  const data = { ...favourite, id: listItemId };
  const article = { webId, listId, listItemId, id: listItemId, source, newtitle, newtime };
  jumpToPage('newsDetail', { className, title, data, ...article });
}

function openInformation(favourite: InformationFavourite) {
  const { type, listItemId: id } = favourite;
  if (newsTitles[type]) return openNews(favourite, newsTitles[type]);
  const title = dispatchTitles[type];
  if (title) jumpToPage('importDispatchDetails', { title, detailData: { ...favourite, id } });
}

const Foot = ({ source, releaseTime = '' }: InformationFavourite) => (
  <View style={styles.foot}>
    <Text numberOfLines={1} style={[styles.small, styles.source]}>
      {source}
    </Text>
    <Text style={styles.small}>{releaseTime.slice(0, 16)}</Text>
  </View>
);

const InformationCollectionItem = ({ favourite }: { favourite: InformationFavourite }) => (
  <View style={styles.row}>
    <Text numberOfLines={2} style={styles.title}>
      {favourite.title}
    </Text>
    <Foot {...favourite} />
  </View>
);

function NewsCollectionItem({ favourite }: { favourite: InformationFavourite }) {
  const { imageUrl: uri } = favourite;
  if (!uri) return <InformationCollectionItem favourite={favourite} />;
  return (
    <View style={[styles.row, styles.beside]}>
      <Image source={{ uri }} defaultSource={config.iconDefaultForRow} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.title}>
          {favourite.title}
        </Text>
        <Foot {...favourite} />
      </View>
    </View>
  );
}

export const informationFavourites: FavouriteKind<InformationFavourite> = {
  name: '资讯',
  url: SettingApi.getFavListOfInformation,
  firstPage: 1,
  keyOf: ({ code }) => code,
  removal: (favourites) => ({
    url: SettingApi.informationFavCancel,
    by: 'post',
    body: { CodeList: favourites.map(({ code }) => code) },
    mayLackState: true,
  }),
  failText: MyCollection.deleteError,
  noneText: '请选择您要删除的内容',
  Row: InformationCollectionItem,
  open: openInformation,
  changedBy: 'refreshInfo',
};

/** News alone, with their pictures. */
export const newsFavourites: FavouriteKind<InformationFavourite> = {
  ...informationFavourites,
  wanted: { type: 'New' },
  failText: '删除失败',
  noneText: undefined,
  Row: NewsCollectionItem,
  open: (favourite) => openNews(favourite, Information.newsDetail),
  changedBy: undefined,
};

const styles = StyleSheet.create({
  row: { paddingVertical: 14, gap: 8 },
  beside: { flexDirection: 'row', gap: 12 },
  picture: { width: 120, height: 90, borderRadius: 3, resizeMode: 'cover' },
  words: { flex: 1, minWidth: 0, justifyContent: 'space-between' },
  title: { fontSize: 16, lineHeight: 23, color: color.textPrimary },
  foot: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  small: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  source: { flexGrow: 1, flexShrink: 1 },
});
