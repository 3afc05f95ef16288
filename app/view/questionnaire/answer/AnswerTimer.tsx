import { BaseComponent } from '@app/components/base';
import { twoDigits } from '@app/services/tools/days';
import { NoteBar } from './NoteBar';

interface AnswerTimerProps {
  /** The time stands in place of %@. */
  content?: string;
}

const lastTwo = (part: number) => twoDigits(Math.floor(part)).slice(-2);

/** Counts the time since it appeared. */
export class AnswerTimer extends BaseComponent<AnswerTimerProps, { seconds: number }> {
  state = { seconds: 0 };
  private since = performance.now();

  componentDidMount() {
    const tick = setInterval(() => this.setState({ seconds: Math.floor(this.getCurrentTime()) }), 1000);
    this.life.endsWith(() => clearInterval(tick));
  }

  getCurrentTime = () => (performance.now() - this.since) / 1000;

  render() {
    const { seconds } = this.state;
    const time = [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(lastTwo).join(':');
    return <NoteBar text={(this.props.content ?? '%@').replace('%@', time)} />;
  }
}
