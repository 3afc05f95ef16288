import { captureView } from '@app/components/sharePanel';

/** What the composer of the circle is opened with: a picture of a view. */
export async function postOf(view: unknown, fromPageScene: string, placeholderText?: string) {
  const address = await captureView(view);
  return {
    fromPage: 'sport',
    fromPageScene,
    dataImg: [{ filePath: address, url: address }],
    isImage: true,
    ...(placeholderText && { placeholderText }),
  };
}
