import { DividerLine } from '@app/components/formRow';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

export interface MenuEntry {
  name: string;
  /** Scene that the entry opens, or what the page does itself. */
  scenes: string;
}

const ways: MenuEntry[] = [
  { name: '扫描/扫码添加', scenes: 'ScanCodeOCRPage' },
  { name: '手动添加', scenes: 'createrContact' },
  { name: '从手机通讯录导入', scenes: 'sobileAddressBook' },
];

const changes: MenuEntry[] = [
  { name: '编辑联系人', scenes: 'createrContact' },
  { name: '删除联系人', scenes: 'deleteContact' },
];

interface ContactMenuPopupProps {
  /** "edit": what can be done with a contact. Absent: the ways to add one. */
  type?: 'edit';
  chooseClick: (entry: MenuEntry) => void;
}

/** Menu from the lower edge; `show()` opens it. */
export class ContactMenuPopup extends Component<ContactMenuPopupProps> {
  private popup = createRef<PopupPage>();
  private entries = this.props.type === 'edit' ? changes : ways;

  show = () => this.popup.current?.show();

  private choose(entry: MenuEntry) {
    this.popup.current?.dismiss();
    this.props.chooseClick(entry);
  }

  render() {
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        {this.entries.map((entry, at) => (
          <TouchableOpacity
            key={entry.name}
            role="button"
            style={styles.entry}
            onPress={() => this.choose(entry)}
          >
            {at > 0 && <DividerLine style={styles.line} />}
            <Text style={styles.text}>{entry.name}</Text>
          </TouchableOpacity>
        ))}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  entry: { height: 50, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', top: 0, left: 0, right: 0 },
  text: { fontSize: 16, color: color.textPrimary },
});
