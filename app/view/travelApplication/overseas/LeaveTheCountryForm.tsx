/*
 * Renders the rank and invitation block of an overseas application and holds no state of its own.
 * Values come in through props, and changes go out through `enter` as functions of the current
 * entries. Rows of pictures show only while the invitation is switched on; each either offers a
 * picker or names its picture and lets it be deleted.
 */
import { Line } from '@app/components/form';
import { DividerLine, SwitchRow } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { rowStyle } from '@app/components/kit/rowStyle';
import { SelectPhotoControl } from '@app/components/photoPicker';
import { Platform } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { OverseasTripForm } from './application';
import { MOST_INVITATIONS } from './invitations';

interface LeaveTheCountryFormProps extends Pick<OverseasTripForm, 'serviceRanks' | 'isInvited' | 'files'> {
  /** Of `serviceRanks`. */
  isLoading: boolean;
  /**
   * Takes a function of the current entries that returns only what changes, so a picture is
   * appended to the list handed in and not to the one last rendered.
   */
  enter: (change: (entries: OverseasTripForm) => Partial<OverseasTripForm>) => void;
}

/** Whether somebody of rank travels, and who invited the travellers. */
export const LeaveTheCountryForm = memo(function LeaveTheCountryForm(props: LeaveTheCountryFormProps) {
  const { serviceRanks, isLoading, isInvited, files, enter } = props;
  // An empty place follows as long as another picture may be added.
  const places = files.length < MOST_INVITATIONS ? [...files, undefined] : files;
  // Flipping the switch empties `files` both ways, so turning it off and on again starts without
  // pictures. Two pictures give three rows, the last without a path; three pictures give just
  // three. The key joins path and place, so one picture added twice still has distinct keys, and
  // deletion goes by place to remove only the row that was pressed.
  return (
    <View id="invitation" style={styles.block}>
      <Line label="六级（含六级）以上单位负责人" isRight>
        <View style={styles.room} />
        {isLoading && <ActivityIndicator size={18} color={color.textSecondary} />}
        {!isLoading && serviceRanks && (
          <Image source={Images.ic_travelAffirm.source} accessibilityLabel="是" style={styles.mark} />
        )}
      </Line>
      <DividerLine style={styles.line} />
      <SwitchRow
        title="是否受邀出境"
        checked={isInvited}
        onCallBack={(invited) => enter(() => ({ isInvited: invited, files: [] }))}
      />
      {isInvited &&
        places.map((path, at) => (
          <View key={`${path}${at}`}>
            <DividerLine style={styles.line} />
            <InvitationFileRow
              path={path}
              number={at + 1}
              onAdd={(added) => enter((now) => ({ files: [...now.files, added] }))}
              onDelete={() => enter((now) => ({ files: now.files.filter((_, place) => place !== at) }))}
            />
          </View>
        ))}
    </View>
  );
});

interface InvitationFileRowProps {
  path?: string;
  number: number;
  onAdd: (path: string) => void;
  onDelete: () => void;
}

/**
 * Without a path the row is a picker with a hint; with one it shows the picture, its name and the
 * delete button. A pick that brings nothing back is ignored.
 */
function InvitationFileRow({ path, number, onAdd, onDelete }: InvitationFileRowProps) {
  // On iOS the row is named by its number, elsewhere by the last part of the path: `/a/b/c.jpg`
  // reads `c.jpg`.
  const name = Platform.OS === 'ios' ? `邀请函${number}` : path?.split('/').pop();
  return (
    <View style={styles.row}>
      <SelectPhotoControl
        selectPhoto={path ? [{ url: path }] : []}
        maxCount={1}
        noShowDeleteBtn
        selectTag="activity_detailed_picture"
        selectBoxStyle={styles.picture}
        scrollStyle={styles.picture}
        onPicked={([picked]) => picked && onAdd(picked.filePath)}
      />
      <Text
        numberOfLines={1}
        style={[styles.text, { color: path ? color.textPrimary : color.textSecondary }]}
      >
        {path ? name : '上传邀请函'}
      </Text>
      {path && (
        <TouchableOpacity role="button" hitSlop={12} onPress={onDelete}>
          <Text style={styles.buttonText}>删除</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: color.container },
  row: {
    ...rowStyle,
    gap: 12,
  },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
  room: { flex: 1 },
  mark: { width: 18, height: 18, resizeMode: 'contain' },
  line: { marginLeft: 16 },
  picture: { width: 60, height: 60 },
  buttonText: { fontSize: 14, color: color.colorAlertButton },
});
