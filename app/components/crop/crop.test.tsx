import { host } from '@app/services/native/host';
import { show } from '@tests/kit/show';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import ImageCropper, { DefaultFooter, type ImageCropperProps } from '.';

const photo = `${host.files.cacheDirectory}/photo.png`;

/** Red on the left, blue on the right. */
async function takePhoto() {
  const canvas = new OffscreenCanvas(300, 200);
  const context = canvas.getContext('2d')!;
  for (const [at, color] of ['#ff0000', '#0000ff'].entries()) {
    context.fillStyle = color;
    context.fillRect(at * 150, 0, 150, 200);
  }
  await host.files.writeFile(photo, await canvas.convertToBlob());
}

async function cropped(address: string) {
  const bitmap = await createImageBitmap(await host.files.readBlob(address));
  const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!;
  context.drawImage(bitmap, 0, 0);
  const [red, , blue] = context.getImageData(2, 2, 1, 1).data;
  return { width: bitmap.width, height: bitmap.height, color: red > blue ? 'red' : 'blue' };
}

const calls = { onStartCrop: vi.fn(), onDone: vi.fn(), onCancel: vi.fn() };
const open = (props: Partial<ImageCropperProps>) =>
  show(
    <ImageCropper
      {...calls}
      footerComponent={<DefaultFooter cancelText="返回" rotateText="旋转" doneText="确定" />}
      {...props}
    />,
  );
const press = (text: string) => page.getByText(text, { exact: true }).click();
const framed = () => expect.element(page.getByTestId('editor')).toBeVisible();
const editorComponent = <div data-testid="editor" style={{ flex: 1 }} />;

test('the part in the frame is cut out, turned as the photo is', async () => {
  await takePhoto();
  // The photo is drawn 312 wide: the frame takes its right half.
  await open({ imageUri: `file://${photo}`, editorComponent, LEFT_VALUE: 156 });
  await framed();
  await press('确定');
  await expect.poll(() => calls.onDone.mock.calls.length).toBe(1);
  expect(calls.onStartCrop).toHaveBeenCalledTimes(1);
  expect(await cropped(calls.onDone.mock.lastCall?.[0])).toEqual({ width: 150, height: 200, color: 'blue' });

  await open({ imageUri: `file://${photo}`, editorComponent });
  await press('旋转');
  await press('确定');
  await expect.poll(() => calls.onDone.mock.calls.length).toBe(2);
  expect(await cropped(calls.onDone.mock.lastCall?.[0])).toEqual({ width: 200, height: 300, color: 'red' });
  await press('返回');
  expect(calls.onCancel).toHaveBeenCalledTimes(1);
});

test('a photo that is not there ends as a failure', async () => {
  calls.onDone.mockClear();
  await open({ imageUri: 'file:///storage/gone.jpg' });
  await press('确定');
  await expect.poll(() => calls.onDone.mock.calls).toEqual([[undefined]]);
});
