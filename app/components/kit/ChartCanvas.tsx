import { color } from '@app/services/theme';
import { BarChart, LineChart } from 'echarts/charts';
import { GridComponent, LegendComponent, TitleComponent, TooltipComponent } from 'echarts/components';
import { type ECharts, init, use } from 'echarts/core';
import { LegacyGridContainLabel } from 'echarts/features';
import { CanvasRenderer } from 'echarts/renderers';
import { deepEqual } from 'fast-equals';
import { Component, createRef } from 'react';
import type { ChartProps } from './Chart';
import { lessMotion } from './lessMotion';

use([BarChart, LineChart, GridComponent, TooltipComponent, TitleComponent, LegendComponent]);
use([CanvasRenderer, LegacyGridContainLabel]);

/** The package's own label colour is dark by night, too, and it leaves much room under the axis. */
function theme() {
  const axis = { axisLabel: { color: color.textSecondary }, nameTextStyle: { color: color.textSecondary } };
  return { grid: { bottom: 30 }, categoryAxis: axis, valueAxis: axis, timeAxis: axis };
}

/** A canvas knows no names of colours: each becomes the value that it has at this place. */
function withValues<T>(record: T, styles: CSSStyleDeclaration): T {
  if (typeof record === 'string')
    return record.replace(/var\((--[^)]+)\)/g, (_, name) => styles.getPropertyValue(name).trim()) as T;
  if (Array.isArray(record)) return record.map((entry) => withValues(entry, styles)) as T;
  if (!record || typeof record !== 'object') return record;
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, withValues(value, styles)]),
  ) as T;
}

export class ChartCanvas extends Component<ChartProps> {
  private box = createRef<HTMLDivElement>();
  private chart?: ECharts;
  private drawn?: { look: object; option: ChartProps['option'] };

  componentDidMount = () => this.componentDidUpdate();

  componentDidUpdate() {
    const styles = getComputedStyle(this.box.current!);
    const next = { look: withValues(theme(), styles), option: withValues(this.props.option, styles) };
    // Pages write the record anew at each draw: the same one again would close the tooltip.
    if (deepEqual(this.drawn, next)) return this.chart?.resize();
    if (!deepEqual(this.drawn?.look, next.look)) {
      this.chart?.dispose();
      this.chart = init(this.box.current, next.look);
    }
    this.chart?.setOption({ animation: !lessMotion(), ...next.option }, { notMerge: true });
    this.drawn = next;
  }

  componentWillUnmount = () => this.chart?.dispose();

  render() {
    const { width = '100%', height = 300 } = this.props;
    return <div ref={this.box} style={{ width, height }} />;
  }
}
