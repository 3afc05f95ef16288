import { BasePage } from '@app/components/base';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { StyleSheet, View } from 'react-native';
import type { CustomTemplateEntry } from '../records';
import { TemplateCard } from './TemplateCard';

/** Who fills it in and also has its data stands there once. */
const scopeOf = ({ person = [] }: CustomTemplateEntry, between: string) =>
  [...new Map(person.map(({ userCode, userName }) => [userCode ?? userName, userName])).values()].join(
    between,
  );

/** The custom templates of others whose data the user may have. */
export class TemplateDataPage extends BasePage<'covidManagement'> {
  private templates = this.loaded<CustomTemplateEntry[]>({
    url: () => this.apis.getCastTemplateList,
    body: () => ({ flag: 1 }),
    failText: '请求错误',
    read: (data) => {
      if (Array.isArray(data)) return data;
      this.toast('数据错误');
      this.router.jumpPop();
    },
  });

  componentDidMount() {
    this.templates.load();
  }

  private renderTemplate = (template: CustomTemplateEntry) => {
    const { templteID, creator, creatorName, endTime = '' } = template;
    return (
      <TemplateCard
        key={templteID}
        facts={[
          ['创建人', creatorName],
          ['截止时间', endTime.split('T')[0]],
          ['模板范围', scopeOf(template, '，')],
        ]}
        onPress={() =>
          this.router.jumpToPage('questionnaireTemplate', {
            creatorName,
            customTemplate: true,
            creator,
            disableEdit: true,
            title: '自定义模板',
          })
        }
        buttons={[{ title: '导出数据', onPress: () => this.router.jumpToPage('exportData', { creator }) }]}
      />
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '已有模板数据' })}
        {this.templates.render((templates) => (
          <PullScrollView style={{ flex: 1 }} contentContainerStyle={styles.list}>
            {templates.length ? templates.map(this.renderTemplate) : <EmptyDataView />}
          </PullScrollView>
        ))}
        {this.renderLoading()}
      </View>
    );
  }
}

/** All custom templates, with the tools of each. */
export class CustomTemplatesPage extends BasePage<'covidManagement'> {
  private templates = this.pagedRows<CustomTemplateEntry, CustomTemplateEntry[]>({
    url: () => this.apis.getCustomTemplateList,
    body: () => ({}),
    lackText: '数据结构错误',
    keyOf: ({ templteID }) => templteID,
    // All of them come at once.
    isLast: () => true,
  });

  componentDidMount() {
    this.refresh();
  }

  private refresh = () => this.templates.reload();

  private renderTemplate = ({ item }: { item: CustomTemplateEntry }) => {
    const { creator, creatorName, endTime } = item;
    return (
      <TemplateCard
        facts={[
          ['创建人', creatorName],
          ['截止时间', dateText(endTime, MINUTES)],
          ['模板范围', scopeOf(item, ' ')],
        ]}
        onPress={() =>
          this.router.jumpToPage('questionnaireTemplate', {
            creatorName,
            customTemplate: true,
            creator,
            refresh: this.refresh,
            disableEdit: true,
          })
        }
        buttons={[
          { title: '通知管理', onPress: () => this.router.jumpToPage('broadcastManagement', { ...item }) },
          { title: '导出数据', onPress: () => this.router.jumpToPage('exportData', { ...item }) },
        ]}
      />
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '已有模板管理' })}
        {this.renderFlatList<CustomTemplateEntry>({
          ...this.templates.list,
          renderItem: this.renderTemplate,
          usualRowHeight: 120,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  list: { flexGrow: 1, paddingBottom: 24 },
});
