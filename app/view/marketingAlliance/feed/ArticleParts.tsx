import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { services } from '@app/services/registry';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { AcademyArticleSummary } from '../academy';

interface PartProps {
  article: AcademyArticleSummary;
  /** Of the page that a tap opens. */
  pageTitle: string;
}

const openArticle = ({ article: { code }, pageTitle: title }: PartProps) =>
  services.router.jumpToPage('newsDetails', { code, title });

const Cover = ({ article: { cover }, style }: { article: AcademyArticleSummary; style: object }) => {
  const usual = Images.icon_banner.source;
  return <Image source={cover ? { uri: cover } : usual} defaultSource={usual} style={style} />;
};

/** All of an article that stands alone. */
export const WholeArticle = ({ date, ...part }: PartProps & { date?: string }) => (
  <TouchableOpacity style={[styles.part, styles.first, styles.last]} onPress={() => openArticle(part)}>
    <View style={styles.text}>
      <Text style={styles.title}>{part.article.title}</Text>
      {date && <Text style={styles.date}>{date}</Text>}
    </View>
    <Cover article={part.article} style={[styles.cover, styles.inset]} />
    <Text numberOfLines={4} style={styles.summary}>
      {part.article.summary}
    </Text>
    <View style={styles.more}>
      <Text style={styles.moreText}>阅读全文</Text>
      <Image source={Images.ic_right_line.source} style={styles.arrow} />
    </View>
  </TouchableOpacity>
);

/** The first of several, under its picture. */
export const HeadArticle = (part: PartProps) => (
  <TouchableOpacity style={[styles.part, styles.first]} onPress={() => openArticle(part)}>
    <Cover article={part.article} style={styles.cover} />
    <View style={styles.band}>
      <Text numberOfLines={2} style={styles.bandText}>
        {part.article.title}
      </Text>
    </View>
  </TouchableOpacity>
);

/** Each further one. */
export const LineArticle = ({ isLast, ...part }: PartProps & { isLast: boolean }) => (
  <TouchableOpacity
    style={[styles.part, styles.line, isLast && styles.last]}
    onPress={() => openArticle(part)}
  >
    <Text numberOfLines={2} style={styles.lineText}>
      {part.article.title}
    </Text>
    <Cover article={part.article} style={styles.small} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  part: { marginHorizontal: 16, backgroundColor: color.container, overflow: 'hidden' },
  first: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  last: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  text: { padding: 16, paddingBottom: 12 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: color.textPrimary },
  date: { marginTop: 4, fontSize: 12, color: color.textSecondary },
  cover: { aspectRatio: 9 / 5 },
  inset: { marginHorizontal: 16 },
  summary: { margin: 16, marginTop: 12, fontSize: 14, lineHeight: 21, color: color.textLevel },
  more: {
    minHeight: 44,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  moreText: { fontSize: 14, color: color.textPrimary },
  arrow: { width: 14, height: 14 },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  bandText: { fontSize: 16, lineHeight: 22, color: color.textPureWhite },
  line: {
    minHeight: 72,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  lineText: { flex: 1, marginRight: 16, fontSize: 15, lineHeight: 21, color: color.textPrimary },
  small: { width: 48, height: 48, borderRadius: 4 },
});
