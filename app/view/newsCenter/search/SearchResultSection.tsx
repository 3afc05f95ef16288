import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { SectionList } from '@app/components/kit/SectionList';
import { EmptyDataView } from '@app/components/lists';
import { Highlighted } from '@app/components/widgets/Highlighted';
import { MainApi } from '@app/services/api/MainApi';
import { fileStreamAddress } from '@app/services/files';
import { ask, Refusal } from '@app/services/request/ask';
import { rememberPage } from '@app/services/router/rememberPage';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { categories, type FoundItem, type FoundSection } from './categories';

interface SearchResultSectionProps {
  data: readonly FoundSection[];
  /** Marked in the titles. */
  keyWord?: string;
  isLoading: boolean;
  onRefresh: () => void;
  /** Shows all of a category; absent when that is what is shown. */
  onMore?: (category: string) => void;
}

interface DailyFile {
  name: string;
  url: string;
  originalUrl: string;
}

/** So many of a category are found at first: when there are as many, others may follow. */
export const FIRST = 3;

const keyOf = ({ webId, listId, id }: FoundItem) => `${webId}${listId}${id}`;

/** What a search has found, by category. */
export class SearchResultSection extends BaseComponent<SearchResultSectionProps, { read: string[] }> {
  state = { read: [] as string[] };
  private texts = this.config.Information;

  private open = (item: FoundItem, category: string) => {
    this.setState(({ read }) => ({ read: [...read, keyOf(item)] }));
    const open = categories[category]?.open;
    if (open) open(item);
    else if (categories[category]) void this.busily(() => this.openDaily(item));
  };

  /** A daily pick is its first attachment. */
  private async openDaily({ webId, listId, id }: FoundItem) {
    const isHere = rememberPage();
    const question = { url: MainApi.GetInformationDetail, body: { webId, listId, id } };
    const detail = await ask<{ attachments?: DailyFile[] }>(question).catch(() => {
      throw new Refusal('获取详情失败');
    });
    const file = detail?.attachments?.[0];
    if (!file) throw new Refusal('当前精选无附件可以查看！');
    if (!isHere()) return;
    if (!/.pdf$/i.test(file.name)) return void this.router.jumpToPage('accessoryFileView', file);
    const address = await fileStreamAddress(MainApi.getFileStream, file.originalUrl);
    await this.utils.fileOperate(address, file.name, false);
  }

  private renderItem = ({ item, section }: { item: FoundItem; section: FoundSection }) => {
    const { title = '', source, created } = item;
    const isRead = this.state.read.includes(keyOf(item));
    return (
      <TouchableOpacity style={styles.row} onPress={() => this.open(item, section.name)}>
        <Highlighted
          text={title}
          word={this.props.keyWord ?? ''}
          numberOfLines={1}
          style={[styles.title, isRead && styles.read]}
        />
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.quiet, styles.source]}>
            {source}
          </Text>
          <Text style={styles.quiet}>{created?.slice(0, -3)}</Text>
        </View>
      </TouchableOpacity>
    );
  };

  private renderHeader = ({ section }: { section: FoundSection }) =>
    section.data.length ? (
      <Text role="heading" aria-level={2} style={styles.name}>
        {section.name}
      </Text>
    ) : null;

  private renderFooter = ({ section: { name, data } }: { section: FoundSection }) => {
    const { onMore } = this.props;
    if (!data.length) return null;
    if (data.length !== FIRST || !onMore)
      return <Text style={[styles.footer, styles.quiet]}>{this.texts.noMore}</Text>;
    return (
      <TouchableOpacity role="button" style={styles.footer} onPress={() => onMore(name)}>
        <Image source={this.Images.ic_job_searchItem.source} style={styles.glass} />
        <Text style={styles.more}>{this.texts.watchMore}</Text>
      </TouchableOpacity>
    );
  };

  render() {
    const { data, isLoading, onRefresh } = this.props;
    if (!data.some((section) => section.data.length)) return <EmptyDataView message={this.texts.noMessage} />;
    return (
      <>
        <SectionList
          sections={data as (FoundSection & Record<string, unknown>)[]}
          renderItem={this.renderItem as any}
          renderSectionHeader={this.renderHeader as any}
          renderSectionFooter={this.renderFooter as any}
          keyboardDismissMode="on-drag"
          refreshing={isLoading}
          onRefresh={onRefresh}
        />
        {this.renderLoading()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  name: {
    marginTop: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 16,
    fontWeight: 'bold',
    color: color.textPrimary,
    backgroundColor: color.container,
  },
  row: {
    paddingHorizontal: 16,
    paddingVertical: 11,
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  read: { color: color.colorGrayText },
  line: { marginTop: 6, flexDirection: 'row', justifyContent: 'space-between' },
  source: { flexShrink: 1, marginRight: 12 },
  quiet: { fontSize: 12, color: color.textSecondary },
  footer: {
    height: 44,
    lineHeight: 44,
    textAlign: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  glass: { width: 16, height: 16, marginRight: 6, resizeMode: 'contain' },
  more: { fontSize: 14, color: color.primary },
});
