import { Component, type ReactElement, type ReactNode } from 'react';
import { DisplayPopup } from './DisplayPopup';
import { type TipsContent, TipsContentView } from './TipsContentView';
import { TipsLayer } from './TipsLayer';

interface TipRecord {
  title?: string;
  content?: TipsContent['content'];
  btn?: { text?: string; callback?: () => void };
}

interface ConfirmRecord {
  title?: string;
  content?: TipsContent['content'];
  /** Gets the trimmed text of the input line. */
  ok?: { text?: string; callback?: (input: string) => void };
  cancel?: { text?: string; callback?: () => void };
}

interface TipsPopupProps {
  isOverlay?: boolean;
  /** A tap on the overlay closes it. */
  isOverlayClickClose?: boolean;
  /** 1: every opening has an input line, which a confirmation wants filled in. */
  textInputStatus?: number;
  placeholder?: string;
  /** Opens a confirmation with `args` at once. */
  isShow?: boolean;
  args?: ConfirmRecord;
}

interface TipsPopupState {
  isVisible: boolean;
  content?: ReactElement<TipsContent>;
}

/** Message box that a page draws over its own content. */
export class TipsPopup extends Component<TipsPopupProps, TipsPopupState> {
  static DisplayPopup = DisplayPopup;

  state: TipsPopupState = { isVisible: false };
  private isOverlay = this.props.isOverlay ?? true;
  private isOverlayClickClose = this.props.isOverlayClickClose ?? true;
  private inputValue = '';
  private openings = 0;

  componentDidMount() {
    if (this.props.isShow) this.confirm(this.props.args);
  }

  alert(...content: ReactNode[]) {
    this.open({ content, btns: [{ text: 'OK', callback: this.close }] });
  }

  tip({ title, content, btn }: TipRecord = {}) {
    const callback = () => {
      this.close();
      if (typeof btn?.callback === 'function') btn.callback();
    };
    this.open({ title: title || 'Tip', content, btns: [{ text: btn?.text || 'OK', callback }] });
  }

  confirm({ title, content, ok, cancel }: ConfirmRecord = {}) {
    const refuse = () => {
      this.close();
      cancel?.callback?.();
    };
    const accept = () => {
      if (this.props.textInputStatus === 1 && !this.inputValue) return;
      this.close();
      ok?.callback?.(this.inputValue);
    };
    this.open({
      title,
      content,
      btns: [
        { text: cancel?.text || 'Cancel', callback: refuse },
        { text: ok?.text || 'OK', callback: accept },
      ],
    });
  }

  /** Opens with exactly this content; its buttons close it themselves. */
  pop(content: TipsContent) {
    this.open(content);
  }

  close = () => {
    this.setState({ isVisible: false });
  };

  private open(content: TipsContent) {
    const { textInputStatus, placeholder } = this.props;
    this.inputValue = '';
    this.openings += 1;
    this.setState({
      isVisible: true,
      content: (
        <TipsContentView
          key={this.openings}
          textInputStatus={textInputStatus}
          placeholder={placeholder}
          getInputValue={this.keepInput}
          {...content}
        />
      ),
    });
  }

  private keepInput = (text: string) => {
    this.inputValue = text.trim();
  };

  render() {
    const { isVisible, content } = this.state;
    return (
      <TipsLayer
        open={isVisible}
        label={content?.props.title}
        isOverlay={this.isOverlay}
        onOverlayPress={() => this.isOverlayClickClose && this.close()}
        onBack={this.close}
      >
        {content}
      </TipsLayer>
    );
  }
}
