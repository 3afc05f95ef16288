import { color } from '@app/services/theme';
import { StyleSheet } from 'react-native';

/** The ground of the circle's pages, by day and by night. */
export const circlePage = StyleSheet.create({ page: { flex: 1, backgroundColor: color.circleBg } }).page;
