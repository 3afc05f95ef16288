import { Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { BasePage } from '../base';
import { NetworkErrorView } from '../lists';
import { RecordView } from './RecordView';
import type { RecordSection } from './types';

interface RecordState<D> {
  data?: D;
  problem?: string;
}

/** A page that asks for one record and shows it whole. What it shows is its table of `sections`. */
export abstract class RecordPage<M extends string, P, D> extends BasePage<M, P, RecordState<D>> {
  state: RecordState<D> = {};

  protected abstract sections: readonly RecordSection<D>[];
  protected abstract source(): { url: string; body?: Record<string, any> };
  /** Absent: the title that the scene or its opener gives. */
  protected title?: string;
  /** What is known before there is an answer, such as the row that was tapped. */
  protected known?: D;
  protected renderBelow(_data: D): ReactNode {
    return null;
  }

  componentDidMount() {
    this.load();
  }

  protected load = () => {
    this.setState({ problem: undefined });
    this.fetch<D | null>({
      ...this.source(),
      loading: true,
      take: (data) => (data ? this.setState({ data }) : this.failed(new Refusal(undefined, null))),
      failed: (_, refusal) => this.failed(refusal),
    });
  };

  protected failed({ message }: Refusal) {
    this.setState({ problem: message });
  }

  private endDownload?: () => void;
  private downloads = (isRunning: boolean) => {
    this.endDownload?.();
    this.endDownload = isRunning ? this.life.wait('正在下载附件查看') : undefined;
  };

  private renderRecord() {
    const { problem } = this.state;
    const data = this.state.data ?? this.known;
    if (data) {
      return (
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
          <RecordView data={data} sections={this.sections} onDownload={this.downloads} />
          {this.renderBelow(data)}
        </ScrollView>
      );
    }
    return problem ? <NetworkErrorView errMessage={problem} onRetry={this.load} /> : null;
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title ?? this.scene.title })}
        {this.renderRecord()}
        {this.renderLoading()}
      </View>
    );
  }
}
