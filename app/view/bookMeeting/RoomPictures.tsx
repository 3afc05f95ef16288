import { PhotoPager } from '@app/components/photoBrowser/PhotoPager';
import { PhotoView } from '@app/components/photoBrowser/PhotoView';
import { PictureLoader } from '@app/components/photoBrowser/pictureLoader';
import { Component } from 'react';
import type { MapPicture } from './RoomMap';

interface RoomPicturesProps {
  pictures: readonly MapPicture[];
  onClose: () => void;
}

const nothing = () => {};

/** The pictures side by side, to zoom. */
export class RoomPictures extends Component<RoomPicturesProps, { index: number }> {
  state = { index: 0 };
  private loader = new PictureLoader();

  componentWillUnmount() {
    this.loader.release();
  }

  render() {
    const { pictures, onClose } = this.props;
    return (
      <PhotoPager
        count={pictures.length}
        index={this.state.index}
        renderPhoto={(at) => <PhotoView address={pictures[at].url} loader={this.loader} />}
        onTurn={(index) => this.setState({ index })}
        onTap={onClose}
        onDrawDown={nothing}
        onPutAway={onClose}
      />
    );
  }
}
