import { BasePage } from '@app/components/base';
import { DefaultFooter, ImageCropper } from '@app/components/crop';
import { color } from '@app/services/theme';
import { CropFrame, REACH } from '@app/view/scanCodeAndOcr';

interface CropDemoParams {
  imagePath?: string;
  width?: number;
  height?: number;
}

const sample = { imagePath: '/images/guide/kvz_guide1.jpg', width: 2736, height: 3648 };
const text = { fontSize: 17 };

/** Cuts a picture, and does nothing with it. */
export class CropDemo extends BasePage<'deliveryCheckRoom', CropDemoParams> {
  render() {
    const { imagePath, width = 0, height = 0 } = this.props.imagePath ? this.props : sample;
    return (
      <ImageCropper
        imageUri={imagePath}
        imageWidth={width}
        imageHeight={height}
        initialRotation={width > height ? 90 : 0}
        BORDER_WIDTH={38}
        NOT_SELECTED_AREA_OPACITY={0}
        editorDeviation={REACH}
        editorComponent={<CropFrame color={color.primary} />}
        footerComponent={
          <DefaultFooter
            cancelText="返回"
            rotateText="旋转"
            doneText="确定"
            cancelTextStyle={[text, { marginLeft: 10 }]}
            rotateTextStyle={text}
            doneTextStyle={[text, { marginRight: 10 }]}
          />
        }
        onCancel={() => this.router.jumpPop()}
      />
    );
  }
}
