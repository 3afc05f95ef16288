const PAUSE = 300;
const NEAR = 10;

/** Scrolls until the page is there: a request that is made during a fling can be lost. */
export class SureScroll {
  private target?: number;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private offset: () => number,
    private scrollTo: (y: number) => void,
  ) {}

  get isUnderWay() {
    return this.target !== undefined;
  }

  to(y: number, arrived?: () => void) {
    if (this.target === y) return;
    this.stop();
    this.target = y;
    let seen = this.offset();
    const check = () => {
      const now = this.offset();
      if (Math.abs(now - y) <= NEAR) {
        this.target = undefined;
        return arrived?.();
      }
      if (seen === now) this.scrollTo(y);
      seen = now;
      this.timer = setTimeout(check, PAUSE);
    };
    this.scrollTo(y);
    this.timer = setTimeout(check, PAUSE);
  }

  stop() {
    clearTimeout(this.timer);
    this.target = undefined;
  }
}
