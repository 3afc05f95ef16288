import { lateView } from '@app/services/lateView';
import { View } from 'react-native';

export interface ChartProps {
  /**
   * A record of the chart package, functions included; those are made once, outside `render`, or the record counts as
   * new at each drawing. Colours are those of `appStyles.color`.
   */
  option: Record<string, any>;
  width?: number;
  height?: number;
}

/** Lines and bars from an option record; the package behind it comes when the first one is shown. */
export const Chart = lateView<ChartProps>(
  () => import('./ChartCanvas').then((m) => m.ChartCanvas),
  ({ width, height = 300 }) => <View style={{ width, height }} />,
);
