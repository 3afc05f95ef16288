/*
 * Shows one contact in two tabs, its data and its yearly festivals, with ways to edit and delete
 * it. The contact is loaded on mount and refreshed when `refreshingMediaList` is heard, an event
 * the festivals tab also sends. Deleting sends the same event, so a flag keeps this page from
 * asking again for what is gone.
 */
import { BasePage } from '@app/components/base';
import { RecordView, section } from '@app/components/records';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { dateText, MINUTES } from '@app/services/tools/days';
import { ScrollView, View } from 'react-native';
import { boldTitle } from '../look';
import type { MediaContactDetail } from '../records';
import { ContactMaintainTab } from './ContactMaintainTab';

/**
 * Either a field shown as it is, or a function for text that is derived from one or more fields.
 */
type Value = keyof MediaContactDetail | ((contact: MediaContactDetail) => string | undefined);

/**
 * Each section reads from the contact itself, hence the identity function. A missing value shows
 * as blank.
 */
const part = (title: string | undefined, lines: [label: string, value: Value][]) =>
  section<MediaContactDetail, MediaContactDetail>(
    title,
    (contact) => contact,
    lines.map(([label, value]) => ({ kind: 'text', label, value, empty: '' })),
  );

/**
 * The order here is the order on the page. A level of 其他 gets its description added, as in 其他-顾问,
 * but stands alone when there is none. A contact whose change time gives no text shows 未修改.
 */
const sections = [
  part(undefined, [
    ['姓名', 'name'],
    ['性别', 'gender'],
    ['手机', 'phone'],
    ['录入时间', ({ createTime }) => dateText(createTime, MINUTES)],
    ['修改时间', ({ modifyTime }) => dateText(modifyTime, MINUTES) || '未修改'],
  ]),
  part('单位信息', [
    ['分类', 'category'],
    ['媒体类型', 'mediaType'],
    ['媒体名称', 'mediaName'],
    [
      '职级',
      ({ positionLevel, positionLevelDesc }) =>
        positionLevel === '其他' && positionLevelDesc
          ? `${positionLevel}-${positionLevelDesc}`
          : positionLevel,
    ],
    ['职位', 'position'],
    ['主管工作', 'superWork'],
    ['驻站', 'station'],
    ['办公地址', 'officeAddress'],
  ]),
  part('个人信息', [
    ['身份证', 'idCard'],
    ['生日', ({ birthday }) => dateText(birthday)],
    ['是否有子女', ({ haveChildren }) => (haveChildren ? '有' : '无')],
    ['家庭地址', 'homeAddress'],
  ]),
  section<MediaContactDetail, MediaContactDetail>('备注', (contact) => contact, [
    { kind: 'paragraph', value: 'mark', empty: '' },
  ]),
];

/** One contact, to read, to change and to delete, with the festivals of all years. */
export class ResourcesDetails extends BasePage<'mediaRelations', { code: string }> {
  private contact = this.loaded<MediaContactDetail>({
    url: () => this.apis.getMediaRelationDetail,
    body: () => ({ code: this.props.code }),
    // One that is empty would replace the contact once it was edited.
    read: (contact) => (contact?.code ? contact : undefined),
  });
  /**
   * A plain field, as nothing drawn depends on it and the listener must see the new value at once,
   * without waiting for a render.
   */
  private isDeleted = false;

  /**
   * The flag is checked when the event arrives, not when the listener is set up. Once it is true,
   * `||` stops before the refresh.
   */
  componentDidMount() {
    this.contact.load();
    this.hear('refreshingMediaList', () => this.isDeleted || this.contact.refresh());
  }

  /**
   * Used by the back button: the page is popped first and the menu data is told to update after
   * that.
   */
  private leave = () => {
    this.router.jumpPop();
    eventBus.emit('updateMenuData');
  };

  /**
   * Until a contact has loaded there is nothing to delete, and no question is asked. The record is
   * taken before the question, so the code sent is that of the contact shown at the tap. It is
   * encoded because it goes into the query string, where a character such as & would otherwise end
   * the value.
   */
  private remove = async () => {
    const { data } = this.contact;
    if (!data || !(await this.confirmed('确认删除此用户 ？'))) return;
    void this.submit({
      url: `${this.apis.deleteUser}?code=${encodeURIComponent(data.code)}`,
      by: 'post',
      body: {},
      mayLackState: true,
      // The flag has to be set before the event goes out, because this page hears its own event.
      accepted: () => {
        this.isDeleted = true;
        eventBus.emit('refreshingMediaList');
      },
      // Leaving is kept apart from `accepted`, which has already informed the other pages.
      done: () => this.router.jumpPop(),
    });
  };

  /**
   * The edit page receives the whole loaded record, not just its code.
   */
  private renderContact = (data: MediaContactDetail) => (
    <>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
        <RecordView data={data} sections={sections} />
      </ScrollView>
      <MainButton isBar title="编辑" onPress={() => this.router.jumpToPage('addResources', { data })} />
    </>
  );

  /**
   * The second tab takes the code from the props, so it does not depend on the contact having
   * loaded. The loading layer comes last and lies beside the tabs, serving the whole page.
   */
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '详情',
          titleStyle: boldTitle,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: '删除', onPress: this.remove }),
        })}
        {this.renderScrollableTabView([
          <View key="info" tabLabel="基本信息" style={{ flex: 1 }}>
            {this.contact.render(this.renderContact)}
          </View>,
          <View key="years" tabLabel="维护记录" style={{ flex: 1 }}>
            <ContactMaintainTab moduleName="mediaRelations" code={this.props.code} />
          </View>,
        ])}
        {this.renderLoading()}
      </View>
    );
  }
}
