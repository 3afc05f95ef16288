import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { PhotoBrowserPage } from '@app/components/photoBrowser';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReportImage } from './reports';

interface ShownImage extends ReportImage {
  /** Of a picture that is still on the phone. */
  filePath?: string;
}

interface ImageDetailParams {
  data?: readonly ShownImage[];
  /** The one that is shown first. */
  currentIndex?: number;
  /** Notes are written here, into the very entries of `data`. */
  editableForNote?: boolean;
  /** After each letter. */
  onNote?: () => void;
}

interface NoteFieldProps {
  image: ShownImage;
  onNote?: () => void;
}

function NoteField({ image, onNote }: NoteFieldProps) {
  const [note, setNote] = useState(image.note ?? '');
  const write = (text: string) => {
    image.note = text;
    setNote(text);
    onNote?.();
  };
  return (
    <View style={styles.frame}>
      <AutoGrowTextInput
        aria-label="图片描述"
        placeholder="请输入图片描述"
        placeholderTextColor="rgba(255, 255, 255, 0.6)"
        maxLength={200}
        value={note}
        onChangeText={write}
        style={styles.input}
      />
    </View>
  );
}

/** Pictures of a report with their notes, to look at or to write. */
export function ImageDetailPage({ data = [], currentIndex, editableForNote, onNote }: ImageDetailParams) {
  return (
    <PhotoBrowserPage
      editable={false}
      allData={data.map(({ src, filePath, note }) => ({ photo: src ?? filePath, caption: note }))}
      initialIndex={currentIndex}
      renderFoot={
        editableForNote ? (at) => <NoteField key={at} image={data[at]} onNote={onNote} /> : undefined
      }
    />
  );
}

const styles = StyleSheet.create({
  frame: { padding: 12, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  input: {
    minHeight: 40,
    maxHeight: 120,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.16)',
    fontSize: 15,
    lineHeight: 20,
    color: '#ffffff',
  },
});
