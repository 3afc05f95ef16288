import type { Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { BasePage } from '../base';
import { RecordView } from './RecordView';
import type { RecordSection } from './types';

/** A page that asks for one record and shows it whole. What it shows is its table of `sections`. */
export abstract class RecordPage<M extends string, P, D> extends BasePage<M, P> {
  protected abstract sections: readonly RecordSection<D>[];
  protected abstract source(): { url: string; body?: Record<string, any> };
  /** Absent: the title that the scene or its opener gives. */
  protected title?: string;
  /** What is known before there is an answer, such as the row that was tapped. */
  protected known?: D;
  /** What is shown although the record did not come, or there is none. */
  protected instead(_refusal?: Refusal): D | undefined {
    return undefined;
  }
  protected renderBelow(_data: D): ReactNode {
    return null;
  }

  protected record = this.loaded<D>({
    url: () => this.source().url,
    body: () => this.source().body,
    read: (data) => data ?? this.instead(),
    failed: (refusal) => this.instead(refusal),
  });

  componentDidMount() {
    this.record.load();
  }

  private endDownload?: () => void;
  private downloads = (isRunning: boolean) => {
    this.endDownload?.();
    this.endDownload = isRunning ? this.life.wait('正在下载附件查看') : undefined;
  };

  private renderRecord = (data: D) => (
    <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
      <RecordView data={data} sections={this.sections} onDownload={this.downloads} />
      {this.renderBelow(data)}
    </ScrollView>
  );

  render() {
    const { record, known } = this;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title ?? this.scene.title })}
        {record.data === undefined && known ? this.renderRecord(known) : record.render(this.renderRecord)}
        {this.renderLoading()}
      </View>
    );
  }
}
