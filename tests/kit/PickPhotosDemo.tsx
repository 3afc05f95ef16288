/*
 * Photo fields in a form, each wrapped in a component that owns its pictures, as a form's screen
 * would. The control reports picked or deleted pictures, the wrapper changes its list, and the new
 * list goes back in as a prop. The page shows an empty field, a read-only one and one whose
 * address leads to no picture, plus a separate preview modal opened through a ref.
 */
import {
  type ChosenPicture,
  ImagePreviewModal,
  SelectPhotoControl,
  type SelectPhotoControlProps,
} from '@app/components/photoPicker';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { Component, createRef } from 'react';
import { ScrollView, View } from 'react-native';
import { DemoButton } from './parts';
import { Scenes } from './Scenes';

/** A form's field with the pictures that its screen owns. */
export class PictureField extends Component<Partial<SelectPhotoControlProps>, { pictures: ChosenPicture[] }> {
  /**
   * Takes the prop as the starting list only; a later change of selectPhoto does not reach the
   * field.
   */
  state = { pictures: this.props.selectPhoto ?? [] };

  render() {
    // The control gets this list after the spread props, so state wins over the prop, while
    // maxCount and selectTag come before them and can be overridden. New pictures are added at the
    // end. read and picked are paired by position, so picked needs an entry for each one read.
    // Deleting goes by url and removes every picture that has that url.
    const { pictures } = this.state;
    return (
      <SelectPhotoControl
        maxCount={6}
        selectTag="activity_detailed_picture"
        {...this.props}
        selectPhoto={pictures}
        selectPhotoSuccess={(read, picked) =>
          this.setState({
            pictures: [
              ...pictures,
              ...read.map(({ imageData, filePath }, at) => ({
                url: filePath,
                picCode: imageData,
                type: picked[at].type,
              })),
            ],
          })
        }
        deleteSelectPhone={(url) =>
          this.setState({ pictures: pictures.filter((picture) => picture.url !== url) })
        }
      />
    );
  }
}

/**
 * Evaluated when the module loads, so it needs a browser's location. The page's origin makes the
 * addresses absolute.
 */
const some = ['iconDefaultCarousel', 'iconDefaultForPortrait', 'default_1_1'].map((name) => ({
  url: `${location.origin}/images/default/${name}.png`,
}));

function Fields() {
  // Made anew on each render; the button's handler and the modal below share the object of the
  // same render.
  const preview = createRef<ImagePreviewModal>();
  return (
    <View style={{ flex: 1, paddingTop: 40, paddingHorizontal: 10 }}>
      <ScrollView style={{ flex: 1 }}>
        <PictureField title="现场照片" />
        <PictureField title="已提交的照片" selectPhoto={some} isReader />
        <PictureField title="看不到的照片" selectPhoto={[{ url: `${location.origin}/to/none.png` }]} />
        <DemoButton
          text="预览"
          onPress={() => {
            // The address is set before show, so the modal opens with its picture already chosen.
            preview.current?.setPhotoURL(some[0].url);
            preview.current?.show();
          }}
        />
      </ScrollView>
      <ImagePreviewModal ref={preview} />
    </View>
  );
}

export const PickPhotosDemo = () => <Scenes first={Fields} scenes={photoBrowserScenes} />;
