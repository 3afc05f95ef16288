import { BaseComponent } from '@app/components/base';
import { DialogModal } from '@app/components/kit/DialogModal';
import { host, Platform } from '@app/services/native/host';
import { paletteOf } from '@app/services/router/sceneLook';
import { color } from '@app/services/theme';
import { ScrollView } from 'react-native';
import { HtmlLines } from './HtmlLines';

interface ModalDialogProps {
  /** Either shows it. */
  isVisible?: boolean;
  isShow?: boolean | 1;
  /** What is new, as HTML. */
  data?: string;
  /** It cannot be put off. */
  isForce?: boolean;
  confirm?: () => void;
  cancel?: () => void;
}

/** The theme's signs on a clear ground: a dialog darkens what lies under the status bar by itself. */
export function clearStatusBar() {
  if (Platform.OS !== 'android') return;
  host.StatusBar.setBarStyle(paletteOf().navBarType);
  host.StatusBar.setBackgroundColor('rgba(0,0,0,0.0)');
  host.StatusBar.setHidden(false);
  host.StatusBar.setTranslucent(true);
}

/** Offers a newer version of the app. */
export class ModalDialog extends BaseComponent<ModalDialogProps> {
  private get isOpen() {
    return Boolean(this.props.isVisible || this.props.isShow);
  }

  componentDidMount() {
    if (this.isOpen) clearStatusBar();
  }

  componentDidUpdate() {
    if (this.isOpen) clearStatusBar();
  }

  private putOff = () => {
    if (!this.props.isForce) this.props.cancel?.();
  };

  render() {
    const { data, isForce, confirm } = this.props;
    return (
      <DialogModal
        visible={this.isOpen}
        title={this.config.Main.versionUpdate}
        onClose={this.putOff}
        footer={[
          {
            text: '暂不升级',
            style: { color: isForce ? color.textSecondary : color.primary },
            onPress: this.putOff,
          },
          { text: '立即升级', onPress: confirm },
        ]}
      >
        <ScrollView style={{ maxHeight: 320 }}>
          <HtmlLines html={data} />
        </ScrollView>
      </DialogModal>
    );
  }
}
