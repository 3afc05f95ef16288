import { BasePage } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { View } from 'react-native';
import { INVESTMENT_FORM } from '../reports';
import { reportDraft } from './reportForm';
import { TemplateRow } from './TemplateRow';
import { type ReportTemplate, shownTemplates } from './templates';

/** The templates, from which every report is begun. */
export class TemplateListPage extends BasePage<
  'workReport',
  { isAuthorizedUser?: boolean },
  { isLoaded: boolean }
> {
  state = { isLoaded: false };
  private templates = this.pagedRows<ReportTemplate, { data?: ReportTemplate[] } | null>({
    url: () => this.apis.templateList,
    pageSize: 10,
    rowsOf: (reply) => reply?.data,
    keyOf: ({ code }) => code,
    arrived: () => this.setState({ isLoaded: true }),
  });

  componentDidMount() {
    this.templates.reload();
    this.hear('refreshReportTemplateList', this.templates.reload);
  }

  private get reportList() {
    return this.state.isLoaded ? shownTemplates(this.templates.rows, this.props.isAuthorizedUser) : [];
  }

  private open = (data: ReportTemplate) => {
    if (data.title === INVESTMENT_FORM) this.router.jumpToPage('sendInvestReport');
    else this.router.jumpToPage('templateDetail', { data });
  };

  private add = () =>
    this.router.jumpToPage('editTemplate', { title: this.reportList.map(({ title }) => ({ title })) });

  private edit = (data: ReportTemplate) =>
    this.router.jumpToPage('editTemplate', {
      data,
      title: this.reportList.filter(({ title }) => title !== data.title),
    });

  private remove(template: ReportTemplate) {
    const { code } = template;
    void this.submit({
      url: this.apis.deleteTemplate,
      by: 'get',
      body: { code },
      accepted: () => {
        void reportDraft(code).drop();
        eventBus.emit('refreshReportTemplateList');
      },
      done: () => this.toast('删除成功'),
      via: this.templates.removing(template),
      failed: (_, { body }) => this.toast(body ? '删除失败' : '请求数据失败'),
    });
  }

  private _onDelete = async (template: ReportTemplate) => {
    if (await this.confirmed('确定删除此模板吗？', { title: template.title })) this.remove(template);
  };

  private renderTemplate = ({ item }: { item: ReportTemplate }) => (
    <TemplateRow template={item} onPress={this.open} onEdit={this.edit} onRemove={this._onDelete} />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '模板' })}
        <View style={{ flex: 1 }}>
          {this.renderFlatList<ReportTemplate>({
            ...this.templates.list,
            data: this.reportList,
            renderItem: this.renderTemplate,
            usualRowHeight: 56,
            loadsOnPress: true,
          })}
        </View>
        <MainButton isBar title="添加模板" onPress={this.add} />
        {this.renderLoading()}
      </View>
    );
  }
}
