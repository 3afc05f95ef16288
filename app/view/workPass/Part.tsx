import { Part as AnyPart } from '@app/components/kit/Part';
import { lastLook } from './lastLook';

/** A part of the tab. Of one that cannot be drawn, what was kept for the next start goes: it may be what does not fit. */
export class Part extends AnyPart {
  private isSecondTry = false;

  componentDidCatch() {
    lastLook.forget();
    if (this.isSecondTry) return;
    this.isSecondTry = true;
    this.setState({ isBroken: false });
  }
}
