import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { useRef } from 'react';
import { AttachmentPopup, type AttachmentPopupProps } from './AttachmentPopup';
import { DispatchBar } from './DispatchBar';

interface DispatchFootProps extends AttachmentPopupProps {
  isCollected: boolean;
  onCollect: () => void;
}

/** What stands under a dispatch, and the attachments that open from there. */
export function DispatchFoot({ isCollected, onCollect, ...popup }: DispatchFootProps) {
  const opened = useRef<AttachmentPopup>(null);
  return (
    <>
      <DispatchBar
        hasAttachments={popup.attachments.length > 0}
        onAttachments={() => opened.current?.show()}
        isCollected={isCollected}
        onCollect={onCollect}
      />
      <BottomSpace />
      <AttachmentPopup ref={opened} {...popup} />
    </>
  );
}
