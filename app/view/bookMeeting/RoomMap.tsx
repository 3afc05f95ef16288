import { Modal } from '@app/components/kit/Modal';
import { PhotoPager } from '@app/components/photoBrowser/PhotoPager';
import { PhotoView } from '@app/components/photoBrowser/PhotoView';
import { PictureLoader } from '@app/components/photoBrowser/pictureLoader';
import { Component } from 'react';
import { View } from 'react-native';

export interface MapPicture {
  url: string;
}

interface State {
  isOpen: boolean;
  pictures: MapPicture[];
  index: number;
}

const nothing = () => {};

/** Pictures of where a room is, over the whole screen, to zoom. `show` opens it, a tap closes it. */
export class RoomMap extends Component<object, State> {
  state: State = { isOpen: false, pictures: [], index: 0 };
  private loader = new PictureLoader();

  componentWillUnmount() {
    this.loader.release();
  }

  show(pictures: MapPicture[]) {
    this.setState({ isOpen: true, pictures, index: 0 });
  }

  private close = () => this.setState({ isOpen: false });

  render() {
    const { isOpen, pictures, index } = this.state;
    return (
      <Modal transparent visible={isOpen} animationType="fade" onRequestClose={this.close}>
        <View style={{ flex: 1, backgroundColor: 'rgba(0,0,0,0.9)' }}>
          <PhotoPager
            count={pictures.length}
            index={index}
            renderPhoto={(at) => <PhotoView address={pictures[at].url} loader={this.loader} />}
            onTurn={(next) => this.setState({ index: next })}
            onTap={this.close}
            onDrawDown={nothing}
            onPutAway={this.close}
          />
        </View>
      </Modal>
    );
  }
}
