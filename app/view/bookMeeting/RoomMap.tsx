import { Modal } from '@app/components/kit/Modal';
import { lateView } from '@app/services/lateView';
import { Component } from 'react';
import { View } from 'react-native';

export interface MapPicture {
  url: string;
}

interface State {
  isOpen: boolean;
  pictures?: MapPicture[];
  /** Counts the openings: each begins with the first picture. */
  opened: number;
}

/** Few people look for a room's place: the list of rooms does not wait for what shows it. */
const RoomPictures = lateView(
  async () => (await import('./RoomPictures')).RoomPictures,
  () => null,
);

/** Pictures of where a room is, over the whole screen. `show` opens it, a tap closes it. */
export class RoomMap extends Component<object, State> {
  state: State = { isOpen: false, opened: 0 };

  show(pictures: MapPicture[]) {
    this.setState(({ opened }) => ({ isOpen: true, pictures, opened: opened + 1 }));
  }

  private close = () => this.setState({ isOpen: false });

  render() {
    const { isOpen, pictures, opened } = this.state;
    return (
      <Modal transparent visible={isOpen} animationType="fade" onRequestClose={this.close}>
        <View style={{ flex: 1, backgroundColor: 'rgba(0,0,0,0.9)' }}>
          {pictures && <RoomPictures key={opened} pictures={pictures} onClose={this.close} />}
        </View>
      </Modal>
    );
  }
}
