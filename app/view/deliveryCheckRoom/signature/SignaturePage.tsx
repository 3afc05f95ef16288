import { BasePage } from '@app/components/base';
import { alert } from '@app/components/kit/alert';
import { host } from '@app/services/native/host';
import { View } from 'react-native';
import { CANCELLED, EMPTY, SignaturePad } from './SignaturePad';

interface SignatureParams {
  title: string;
  taskCode: string;
  /** Gets the signature as a data address. */
  callback: (picture: string) => void;
}

/** The owner of a flat signs on the phone. */
export class SignaturePage extends BasePage<'deliveryCheckRoom' | 'deliveryCheckBuild', SignatureParams> {
  componentDidMount() {
    host.StatusBar.setHidden(true);
    this.life.endsWith(() => host.StatusBar.setHidden(false));
  }

  private take = (message: string) => {
    if (message === EMPTY) return alert('提示', '请编写签名');
    if (message !== CANCELLED) this.props.callback(message);
    this.router.jumpPop();
  };

  render() {
    return (
      <View style={{ flex: 1, backgroundColor: '#ffffff' }}>
        <SignaturePad onMessage={this.take} />
      </View>
    );
  }
}
