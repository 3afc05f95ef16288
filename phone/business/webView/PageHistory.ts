/** One step of a web view's history. Steps of one document are walked without loading it again. */
interface Step {
  /** Number of the load that showed it. */
  load: number;
  /** As the frame knows it. */
  url: string;
  /** What the page itself remembers with it. */
  state?: unknown;
  /** The page is this text. */
  html?: string;
  /** A text has led there, which may come from anybody. */
  isLink?: boolean;
}

/** A frame's own history is mixed with that of the window around it: this one belongs to the web view alone. */
export class PageHistory {
  private steps: Step[] = [];
  private at = -1;

  get current(): Step | undefined {
    return this.steps[this.at];
  }
  get canGoBack() {
    return this.at > 0;
  }
  get canGoForward() {
    return this.at < this.steps.length - 1;
  }

  push(step: Step) {
    this.at += 1;
    this.steps = [...this.steps.slice(0, this.at), step];
  }

  replace(changes: Partial<Step>) {
    this.steps[this.at] = { ...this.steps[this.at], ...changes };
  }

  /** The step that was arrived at; undefined when the way ends before it. */
  walk(count: number): Step | undefined {
    if (!this.steps[this.at + count]) return undefined;
    this.at += count;
    return this.current;
  }
}
