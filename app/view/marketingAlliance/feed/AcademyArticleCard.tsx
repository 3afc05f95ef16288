import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AcademyArticleGroup } from '../academy';
import { HeadArticle, LineArticle, WholeArticle } from './ArticleParts';

const pageTitle = '营销学院';

/** What was published together, under its date. */
export const AcademyArticleCard = memo(({ dataArr }: { dataArr: AcademyArticleGroup }) => {
  const { createTime, createTimeShort, articles = [] } = dataArr;
  const [first, ...others] = articles;
  if (!first) return null;
  return (
    <View style={styles.group}>
      <Text style={styles.time}>{createTime}</Text>
      {others.length ? (
        <HeadArticle article={first} pageTitle={pageTitle} />
      ) : (
        <WholeArticle article={first} pageTitle={pageTitle} date={createTimeShort} />
      )}
      {others.map((article, at) => (
        <LineArticle
          key={article.code}
          article={article}
          pageTitle={pageTitle}
          isLast={at === others.length - 1}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  group: { paddingTop: 12, paddingBottom: 8 },
  time: {
    alignSelf: 'center',
    marginBottom: 12,
    paddingHorizontal: 10,
    borderRadius: 10,
    fontSize: 12,
    lineHeight: 20,
    color: color.textSecondary,
    backgroundColor: color.colorBgTransparentGray,
  },
});
