import { Component, type ReactNode } from 'react';
import { lastLook } from './lastLook';

interface State {
  children: ReactNode;
  isBroken: boolean;
}

/**
 * A part of the tab. One that cannot be drawn is left out until it gets something else; the others are there. What was
 * kept for the next start goes: it may be what does not fit.
 */
export class Part extends Component<{ children: ReactNode }, State> {
  state: State = { children: this.props.children, isBroken: false };
  private isSecondTry = false;

  static getDerivedStateFromProps({ children }: State, state: State): State | null {
    return children === state.children ? null : { children, isBroken: false };
  }

  static getDerivedStateFromError = () => ({ isBroken: true });

  componentDidCatch() {
    lastLook.forget();
    if (this.isSecondTry) return;
    this.isSecondTry = true;
    this.setState({ isBroken: false });
  }

  render() {
    return this.state.isBroken ? null : this.props.children;
  }
}
