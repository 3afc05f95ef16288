import { Avatar } from '@app/components/addressBook/Avatar';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { baseUrls } from '@app/services/config';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface AskedPerson {
  userId: string;
  userName?: string;
  /** Of their place among those who were asked. */
  code?: string;
}

interface NoticeUserRowProps {
  person: AskedPerson;
  /** Absent: there is nothing to choose. */
  isSelected?: boolean;
  onPress?: (person: AskedPerson) => void;
}

export function NoticeUserRow({ person, isSelected, onPress }: NoticeUserRowProps) {
  const { userId, userName } = person;
  const content = (
    <>
      {onPress && (
        <Image
          source={(isSelected ? Images.ballot_rectangle3 : Images.ballot_rectangle3Copy).source}
          style={styles.mark}
        />
      )}
      <Avatar id={userId} url={`${baseUrls.TROfficeApi}UserHeadPhoto/Photo?id=${userId}`} />
      <Text numberOfLines={1} style={styles.name}>
        {userName}
      </Text>
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <TouchableOpacity
      role="checkbox"
      aria-checked={isSelected}
      style={styles.row}
      onPress={() => onPress(person)}
    >
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  mark: { width: 22, height: 22 },
  name: { flex: 1, minWidth: 0, fontSize: 15, color: color.textPrimary },
});
