import { Overlay } from '@app/components/kit/overlay';
import { globals } from '@app/services/globals';
import type { AppState } from '@app/store';
import { Component, type ReactNode } from 'react';
import { type DismissalList, dismissalOf } from './greetings';

interface GreetingProps {
  isShow?: boolean | 1;
  name?: string;
}

/** A greeting of the modal registry. Hiding it, by whatever road, keeps it away for the rest of the day. */
export abstract class GreetingModal<P = {}> extends Component<GreetingProps & P> {
  protected abstract readonly registeredName: string;
  protected abstract readonly list: DismissalList;
  /** Whom it greets: a session that has expired is gone when its greeting is closed. */
  private userId = globals.userInfo?.id;

  protected abstract renderCard(): ReactNode;
  /** What follows when the greeting was hidden. */
  protected abstract goOn(): void;

  componentDidUpdate(previous: GreetingProps) {
    if (this.props.isShow) this.userId = globals.userInfo?.id ?? this.userId;
    else if (previous.isShow) this.dismissed();
  }

  componentWillUnmount() {
    const { rootModal }: AppState = globals.store.getState();
    // An expired session closes all modals and takes them off the screen in one step.
    if (this.props.isShow && !rootModal[this.registeredName]?.isShow) this.dismissed();
  }

  private dismissed() {
    const { storageUtil, publicToast } = globals;
    const own = dismissalOf(this.userId);
    storageUtil.changeValue<string[]>(this.list, (known = []) => [...known, own]).catch(publicToast.log);
    this.goOn();
  }

  _hideModal = () => {
    globals.store.dispatch({ type: 'showModal', name: this.registeredName, isShow: false });
  };

  render() {
    if (globals.myActions.currentScene === 'login') return null;
    return (
      <Overlay
        fill
        open={Boolean(this.props.isShow)}
        animation="none"
        backdropColor="rgba(0,0,0,.5)"
        onBack={this._hideModal}
      >
        {this.renderCard()}
      </Overlay>
    );
  }
}
