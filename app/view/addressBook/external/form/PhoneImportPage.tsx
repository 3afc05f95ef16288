import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { RefreshState } from '@app/components/lists';
import { host } from '@app/services/native/host';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import type { PhoneContact } from '@app/services/native/types';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ExternalContactEntry, fromPhone, isSameContact, madeOf, phoneName } from '../contacts';

interface PhoneImportParams {
  /** Contacts were imported. */
  RefreshBC?: () => void;
}

interface PhoneRow extends PhoneContact {
  choose: boolean;
}

/** The phone's own contacts, to take over into the book. */
export class PhoneImportPage extends BasePage<'tabAddressBook', PhoneImportParams, { rows: PhoneRow[] }> {
  state = { rows: [] as PhoneRow[] };

  componentDidMount() {
    void this.load();
  }

  private load = async () => {
    const right = await PermissionsManager.requestPermission('contacts');
    if (right !== 'authorized') {
      this.toast('请为岚峰移动办公开启通讯录权限');
      return this.listView?.endRefreshing(RefreshState.NoMoreData);
    }
    try {
      const contacts = (await host.Contacts.getAll()) ?? [];
      this.setState({ rows: contacts.map((contact) => ({ ...contact, choose: false })) });
      this.listView?.endRefreshing(RefreshState.NoMoreData);
    } catch {
      this.router.jumpPop();
    }
  };

  private toggle = ({ recordID }: PhoneRow) =>
    this.setState(({ rows }) => ({
      rows: rows.map((row) => (row.recordID === recordID ? { ...row, choose: !row.choose } : row)),
    }));

  /** Those of the tries whose answers were lost that are there all the same. */
  private there: ExternalContactEntry[] = [];
  private delivery = new Delivery(async (sent: ExternalContactEntry[]) => {
    const made = await Promise.all(sent.map(madeOf));
    this.there.push(...sent.filter((_, at) => made[at]));
    return this.there;
  });

  private importChosen = () => {
    const chosen = this.state.rows.filter(({ choose }) => choose).map(fromPhone);
    if (!chosen.length) return;
    void this.submit({
      url: this.apis.contactAddExContact,
      by: 'post',
      via: (question) =>
        this.delivery.send((made = []) => {
          const body = chosen.filter((contact) => !made.some((each) => isSameContact(each, contact)));
          return body.length ? { ...question, body } : undefined;
        }),
      accepted: () => this.props.RefreshBC?.(),
      done: () => this.router.jumpPop(),
    });
  };

  private renderRow = ({ item }: { item: PhoneRow }) => {
    const { task_doneStatu, task_unDoneStatu } = this.Images;
    const name = phoneName(item);
    return (
      <View style={styles.ground}>
        <View style={styles.row}>
          <TouchableOpacity
            role="checkbox"
            aria-checked={item.choose}
            aria-label={name}
            style={styles.choice}
            onPress={() => this.toggle(item)}
          >
            <Image source={(item.choose ? task_doneStatu : task_unDoneStatu).source} style={styles.tick} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            aria-label={`导入${name}`}
            hitSlop={{ top: 10, bottom: 10, left: 8, right: 16 }}
            style={styles.button}
            onPress={() => this.router.jumpToPage('createrContact', { user: fromPhone(item) })}
          >
            <Text style={styles.buttonText}>导入</Text>
          </TouchableOpacity>
        </View>
        <DividerLine style={styles.line} />
      </View>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '导入手机联系人',
          rightButton: this.renderRightButton({ title: '导入', onPress: this.importChosen }),
        })}
        {this.renderFlatList<PhoneRow>({
          data: this.state.rows,
          renderItem: this.renderRow,
          onHeaderRefresh: this.load,
          usualRowHeight: 50,
          hideFooter: true,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { height: 50, paddingRight: 16, flexDirection: 'row', alignItems: 'center' },
  choice: {
    flex: 1,
    minWidth: 0,
    height: 50,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  tick: { width: 20, height: 20 },
  name: { flex: 1, fontSize: 16, color: color.textPrimary },
  button: {
    width: 52,
    height: 28,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.primary,
  },
  line: { marginLeft: 48 },
  ground: { backgroundColor: color.container },
  buttonText: { fontSize: 13, color: color.primary },
});
