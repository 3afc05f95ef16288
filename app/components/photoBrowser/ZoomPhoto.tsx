import { Component } from 'react';
import { PhotoPager } from './PhotoPager';
import { PhotoView } from './PhotoView';
import { PictureLoader } from './pictureLoader';

const nothing = () => {};

/** A picture in a place of a page: two fingers or a double tap bring it closer. */
export class ZoomPhoto extends Component<{ address: string }> {
  private loader = new PictureLoader();

  componentWillUnmount() {
    this.loader.release();
  }

  render() {
    return (
      <PhotoPager
        count={1}
        index={0}
        renderPhoto={() => <PhotoView address={this.props.address} loader={this.loader} />}
        onTurn={nothing}
        onTap={nothing}
      />
    );
  }
}
