import { StyleSheet, TouchableOpacity } from 'react-native';
import { Images } from '../images';
import { Image } from '../kit/Image';

interface ReachButtonsProps {
  name?: string;
  onMail: () => void;
  onCall: () => void;
}

/** Ends the row of a person: a button to mail them and one to call. */
export const ReachButtons = ({ name = '', onMail, onCall }: ReachButtonsProps) => (
  <>
    <TouchableOpacity role="button" aria-label={`给${name}发邮件`} style={styles.button} onPress={onMail}>
      <Image source={Images.ic_email.source} style={styles.icon} />
    </TouchableOpacity>
    <TouchableOpacity role="button" aria-label={`给${name}打电话`} style={styles.button} onPress={onCall}>
      <Image source={Images.ic_call.source} style={styles.icon} />
    </TouchableOpacity>
  </>
);

const styles = StyleSheet.create({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
