import { services } from '@app/services/registry';
import { useState } from 'react';
import { type TipsButton, type TipsContent, TipsContentView } from './TipsContentView';
import { TipsLayer } from './TipsLayer';

interface DisplayPopupProps extends Pick<TipsContent, 'title' | 'content' | 'btns'> {
  isOverlay?: boolean;
  isOverlayClickClose?: boolean;
  /** True: closing it also leaves the scene. */
  isShow?: boolean;
}

const OK: TipsButton[] = [{ text: 'ok' }];

/** Tips pop-up that is open from the start. */
export function DisplayPopup(props: DisplayPopupProps) {
  const { title, content, btns = OK, isOverlay = true, isOverlayClickClose = true, isShow } = props;
  const [visible, setVisible] = useState(true);

  const close = () => {
    setVisible(false);
    if (isShow) services.router.jumpPop();
  };
  const closing = btns.map(({ text, callback }) => ({
    text,
    callback() {
      if (typeof callback === 'function') callback();
      close();
    },
  }));
  return (
    <TipsLayer
      open={visible}
      label={title}
      isOverlay={isOverlay}
      onOverlayPress={() => isOverlayClickClose && close()}
      onBack={close}
    >
      <TipsContentView title={title} content={content} btns={closing} />
    </TipsLayer>
  );
}
