/*
 * Shows the image cropper on one fixed picture path as the first scene of the app. Its reports
 * share the text tagged said, so the newest replaces the last: recognition begun, the address
 * handed back, or a cancel. A null or undefined address reads as 裁剪失败.
 */
import ImageCropper, { DefaultFooter } from '@app/components/crop';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Scenes } from './Scenes';

const photo = 'file:///storage/emulated/0/DCIM/Camera/IMG_20240516_171204.jpg';

function Crop() {
  const [said, say] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <ImageCropper
        imageUri={photo}
        footerComponent={<DefaultFooter cancelText="返回" rotateText="旋转" doneText="确定" />}
        onStartCrop={() => say('正在识别')}
        onDone={(address) => say(address ?? '裁剪失败')}
        onCancel={() => say('返回')}
      />
      <Text testID="said">{said}</Text>
    </View>
  );
}

export const CropDemo = () => <Scenes first={Crop} />;
