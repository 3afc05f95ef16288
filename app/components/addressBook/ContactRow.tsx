import type { PersonEntry } from '@app/services/personSelection';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../formRow/DividerLine';
import { toLookAt } from '../photoBrowser/photos';
import { Avatar, photoOf, scaled } from './Avatar';
import { ReachButtons } from './ReachButtons';
import { dial, writeMail } from './reach';

/** A colleague, by whichever names the fields came. */
export interface Colleague extends PersonEntry {
  userName?: string;
  mobile?: string;
  internetEmail?: string;
  userHeadUrl?: string;
}

interface ContactRowProps {
  rowData: Colleague;
  /** In place of the department that the record names. */
  department?: string;
}

/** A colleague with buttons to mail and to call. A tap shows all about them, one on the photo the photo. */
export const ContactRow = memo(function ContactRow({ rowData, department }: ContactRowProps) {
  const id = rowData.id || rowData.userCode || '';
  const name = rowData.displayName || rowData.userName;
  const photo = photoOf(rowData);
  const place = department ?? (rowData.departmentName || rowData.department || rowData.fullPath);
  const open = () => id && jumpToPage('addressBookDetail', { canshu: id, headUrl: scaled(photo) });
  const openPhoto = () => jumpToPage('seePhotoBrowser', toLookAt([photo]));
  return (
    <View style={styles.ground}>
      <TouchableOpacity style={styles.row} onPress={open}>
        <TouchableOpacity role="button" aria-label={words`${name}的头像`} hitSlop={8} onPress={openPhoto}>
          <Avatar id={id} url={scaled(photo)} size={36} />
        </TouchableOpacity>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {place ? (
            <Text numberOfLines={1} style={styles.place}>
              {place}
            </Text>
          ) : null}
        </View>
        <ReachButtons
          name={name}
          onMail={() => writeMail(rowData.email || rowData.internetEmail)}
          onCall={() => dial(rowData.phone || rowData.mobile)}
        />
      </TouchableOpacity>
      <DividerLine style={styles.line} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { height: 64, paddingLeft: 16, paddingRight: 8, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0, marginLeft: 16, gap: 2 },
  name: { fontSize: 17, lineHeight: 23, color: color.textPrimary },
  place: { fontSize: 11, lineHeight: 16, color: color.textSecondary },
  line: { marginLeft: 68, marginRight: 15 },
  ground: { backgroundColor: color.container },
});
