import { NetworkErrorView } from '@app/components/lists';
import { lateView, problemOfPage } from '@app/services/lateView';
import { host } from '@app/services/native/host';
import { Component } from 'react';

const Circle = lateView(
  () => import('@app/view/enterpriseCircle').then(({ CircleTabView }) => CircleTabView),
  () => null,
);

interface CircleChannelProps {
  /** A request runs, which a swipe would cut off. */
  hasTouch: (isLoading: boolean) => void;
}

/** The circle among the channels, which stay when it can't be shown. */
export class CircleChannel extends Component<CircleChannelProps, { problem?: string }> {
  state: { problem?: string } = {};

  static getDerivedStateFromError(error: unknown) {
    return { problem: problemOfPage(error) };
  }

  shouldComponentUpdate(_: CircleChannelProps, { problem }: { problem?: string }) {
    return problem !== this.state.problem;
  }

  private retry = async () => {
    if (!(await host.renewApp?.())) this.setState({ problem: undefined });
  };

  render() {
    const { problem } = this.state;
    if (problem) return <NetworkErrorView errMessage={problem} onRetry={this.retry} />;
    return <Circle moduleName="enterpriseCircle" type={false} _hasTouch={this.props.hasTouch} />;
  }
}
