import { Component, type ReactNode } from 'react';

interface State {
  children: ReactNode;
  isBroken: boolean;
}

interface PartProps {
  children: ReactNode;
  /** What says that something is missing. */
  instead?: ReactNode;
}

/** A part of a page. One that cannot be drawn is left out until it gets something else; the others are there. */
export class Part extends Component<PartProps, State> {
  state: State = { children: this.props.children, isBroken: false };

  static getDerivedStateFromProps({ children }: State, state: State): State | null {
    return children === state.children ? null : { children, isBroken: false };
  }

  static getDerivedStateFromError = () => ({ isBroken: true });

  render() {
    return this.state.isBroken ? this.props.instead : this.props.children;
  }
}
