import { useDay } from '@app/components/base/daily';
import { ValueLine } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';

/** The day that a report is for, which is always the present one. */
export const ReportDate = () => (
  <View style={styles.ground}>
    <ValueLine isRight label="报送日期" text={useDay()} />
    <DividerLine />
  </View>
);

const styles = StyleSheet.create({ ground: { backgroundColor: color.container } });
