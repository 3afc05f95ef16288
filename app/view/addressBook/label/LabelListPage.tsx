import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { AddressBookControlApi as apis } from '@app/services/api/AddressBookControlApi';
import type { PersonalLabel } from '@app/services/personSelection';
import type { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { LabelTexts } from '../LabelTexts';

/** The user's labels of colleagues. */
export class LabelListPage extends BasePage<'addressBookControl' | 'tabAddressBook'> {
  protected title = '标签';
  /** A swipe uncovers a button that deletes a label. */
  protected isDeletable = true;
  protected errorText = '系统正在开小差，请稍候再试';
  private labels = this.pagedRows<PersonalLabel>({
    url: () => apis.labelListData,
    body: () => ({}),
    isLast: () => true,
    keyOf: ({ code }) => code,
    failed: (refusal) => this.failed(refusal),
  });

  protected failed(refusal: Refusal) {
    if (!this.labels.rows.length) this.toast(refusal.textOr('无网络连接'));
  }

  componentDidMount() {
    this.labels.reload();
    this.hear('refreshMyLabel', this.labels.reload);
  }

  private edit = (rowData?: PersonalLabel) =>
    this.router.jumpToPage('createLabel', {
      title: rowData ? '设置标签' : '新建标签',
      rowData,
      labelListData: this.labels.rows,
    });

  private askToRemove = async (label: PersonalLabel) => {
    const { code, name } = label;
    if (await this.confirmed('确定删除此标签?', { title: name }))
      void this.submit({
        url: apis.deleteLabelListData,
        by: 'get',
        mayLackState: true,
        body: { code },
        done: () => {
          this.toast('删除成功');
          this.labels.change((rows) => rows.filter((row) => row.code !== code));
        },
        failText: '删除失败，请稍后重试',
        via: this.labels.removing(label),
      });
  };

  private renderLabel = ({ item }: { item: PersonalLabel }) => {
    const row = (
      <TouchableOpacity role="button" style={styles.ground} onPress={() => this.edit(item)}>
        <LabelTexts label={item} />
        <DividerLine style={styles.line} />
      </TouchableOpacity>
    );
    return this.isDeletable ? (
      <DeletableRow name={item.name} onDelete={() => this.askToRemove(item)}>
        {row}
      </DeletableRow>
    ) : (
      row
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title })}
        <SectionHeader />
        <TouchableOpacity role="button" style={styles.add} onPress={() => this.edit()}>
          <Image source={this.Images.add_blue.source} style={styles.icon} />
          <Text style={styles.link}>新建标签</Text>
        </TouchableOpacity>
        {this.renderFlatList<PersonalLabel>({
          ...this.labels.list,
          renderItem: this.renderLabel,
          usualRowHeight: 71,
          hideFooter: true,
          errorText: this.errorText,
        })}
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  add: {
    height: 50,
    paddingHorizontal: 16,
    marginBottom: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.container,
  },
  icon: { width: 20, height: 20 },
  line: { marginLeft: 16 },
  ground: { backgroundColor: color.container },
  link: { fontSize: 15, color: color.primary },
});
