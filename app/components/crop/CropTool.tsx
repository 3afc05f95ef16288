import { host } from '@app/services/native/host';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import Cropper from 'cropperjs';
import 'cropperjs/dist/cropper.css';
import { Component, type CSSProperties, cloneElement, createRef } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';
import type { ImageCropperProps } from './ImageCropper';
import './crop.css';

/** Larger pictures only cost memory. */
const LARGEST = 4096;
const FOOTER = 72;

interface State {
  /** Where the editor is drawn. */
  frame?: HTMLElement;
}

export default class CropTool extends Component<ImageCropperProps, State> {
  state: State = {};
  private photo = createRef<HTMLImageElement>();
  private cropper?: Cropper;
  private isCropping = false;

  async componentDidMount() {
    const address = await host.files.toDisplayAddress(this.props.imageUri).catch(() => '');
    const photo = this.photo.current;
    if (!photo || !address) return;
    photo.src = address;
    this.cropper = new Cropper(photo, {
      viewMode: 1,
      dragMode: 'move',
      autoCrop: false,
      background: false,
      guides: false,
      center: false,
      highlight: false,
      toggleDragModeOnDblclick: false,
      modal: this.props.NOT_SELECTED_AREA_OPACITY > 0,
      ready: () => {
        this.turn(this.props.initialRotation);
        const frame = photo.parentElement?.querySelector<HTMLElement>('.cropper-crop-box');
        this.setState({ frame: frame ?? undefined });
      },
    });
  }

  componentWillUnmount() {
    this.cropper?.destroy();
  }

  /** The turned photo fits the screen again, and the frame lies around it. */
  private turn(degrees: number) {
    const { cropper } = this;
    if (!cropper) return;
    const { TOP_VALUE: top, LEFT_VALUE: left, BOTTOM_VALUE: bottom, RIGHT_VALUE: right } = this.props;
    cropper.clear().rotate(degrees);
    const room = cropper.getContainerData();
    const turned = cropper.getCanvasData();
    const scale = Math.min(room.width / turned.width, room.height / turned.height);
    const [width, height] = [turned.width * scale, turned.height * scale];
    const place = { left: (room.width - width) / 2, top: (room.height - height) / 2 };
    cropper.setCanvasData({ ...place, width, height }).crop();
    cropper.setCropBoxData({
      left: place.left + left,
      top: place.top + top,
      width: width - left - right,
      height: height - top - bottom,
    });
  }

  private async cut() {
    const canvas = this.cropper?.getCroppedCanvas({ maxWidth: LARGEST, maxHeight: LARGEST });
    const picture = await new Promise<Blob | null>((resolve) => {
      if (canvas) canvas.toBlob(resolve, 'image/jpeg', 0.92);
      else resolve(null);
    });
    if (!picture) return undefined;
    const path = `${host.files.cacheDirectory}/${await uuidGenerator.getRandomUUID()}.jpg`;
    await host.files.writeFile(path, picture);
    return `file://${path}`;
  }

  private finish = async () => {
    if (this.isCropping) return;
    this.isCropping = true;
    this.props.onStartCrop();
    const address = await this.cut().catch(() => undefined);
    this.isCropping = false;
    this.props.onDone(address);
  };

  render() {
    const { frame } = this.state;
    const { imageWidth, imageHeight, editorDeviation, editorComponent, footerComponent, ...props } =
      this.props;
    const variables = {
      '--shade': props.NOT_SELECTED_AREA_OPACITY,
      '--grip': `${props.BORDER_WIDTH}px`,
    } as CSSProperties;
    const editor = (
      <div style={{ position: 'absolute', inset: -editorDeviation, display: 'flex', pointerEvents: 'none' }}>
        {editorComponent}
      </div>
    );
    return (
      <View style={{ flex: 1, backgroundColor: '#000000' }}>
        <div className="photo-crop" style={{ ...variables, flex: 1, minHeight: 0, margin: 24 }}>
          <img
            ref={this.photo}
            alt=""
            width={imageWidth}
            height={imageHeight}
            style={{ display: 'block', maxWidth: '100%', opacity: 0 }}
          />
        </div>
        <View style={{ height: FOOTER }}>
          {cloneElement(footerComponent, {
            onCancel: props.onCancel,
            onRotate: () => this.turn(90),
            onDone: this.finish,
          })}
        </View>
        {frame && createPortal(editor, frame)}
      </View>
    );
  }
}
