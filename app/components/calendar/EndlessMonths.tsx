import { Component, type ReactNode } from 'react';
import { afterInteractions, type Deferred } from '../kit/afterInteractions';
import { MonthList } from './MonthList';
import { type Grow, type MonthSectionData, singly, withEarlierMonths, withLaterMonths } from './months';

interface EndlessMonthsProps {
  renderMonth: (month: MonthSectionData) => ReactNode;
  /** How many months come at a time, and how near to the end, in visible lengths. */
  step: number;
  endThreshold: number;
}

interface State {
  sections: MonthSectionData[];
  isRefreshing: boolean;
}

/** The months of a page, from the current one on; more come at both ends. */
export class EndlessMonths extends Component<EndlessMonthsProps, State> {
  state: State = { sections: [], isRefreshing: true };
  private first?: Deferred;

  componentDidMount() {
    this.first = afterInteractions(() => this.load((months) => withLaterMonths(months, 6, 1)));
  }

  componentWillUnmount() {
    this.first?.cancel();
  }

  private load = singly(async (grow: Grow) =>
    this.setState({ sections: await grow(this.state.sections), isRefreshing: false }),
  );

  private loadEarlier = () => {
    this.setState({ isRefreshing: true });
    this.load((months) => withEarlierMonths(months, 2));
  };

  private loadLater = () => this.load((months) => withLaterMonths(months, this.props.step));

  render() {
    return (
      <MonthList
        sections={this.state.sections}
        renderMonth={this.props.renderMonth}
        // The current month comes after the one that is there to look back.
        firstShown={1}
        isRefreshing={this.state.isRefreshing}
        loadEarlier={this.loadEarlier}
        loadLater={this.loadLater}
        endThreshold={this.props.endThreshold}
      />
    );
  }
}
