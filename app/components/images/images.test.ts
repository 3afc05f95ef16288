import { appIconKeys, defaultAppIcon, getAppIcon } from '@app/components/appIcons';
import { expect, test } from 'vitest';
import { Images, pictureNamed } from '.';

/** Picture addresses below a value, whatever its form. */
const addressesIn = (value: any): string[] =>
  typeof value?.uri === 'string' ? [value.uri] : Object.values(value ?? {}).flatMap(addressesIn);

test('every name of the two tables has a picture that can be drawn', async () => {
  expect(Object.keys(Images)).toHaveLength(822);
  expect(appIconKeys).toHaveLength(64);
  const icons = [
    defaultAppIcon,
    getAppIcon({ name: '产品库' }),
    ...appIconKeys.map((appKey) => getAppIcon({ appKey })),
  ];
  const addresses = [...new Set([...addressesIn(Images), ...addressesIn(icons)])];
  const missing = await Promise.all(
    addresses.map(async (address) => {
      const picture = await fetch(address).then((reply) => reply.blob());
      return picture.type.startsWith('image/') && (await createImageBitmap(picture)).width > 0
        ? []
        : [address];
    }),
  );
  expect(missing.flat()).toEqual([]);
  expect(pictureNamed('moodCalendar_nothing')).toBeUndefined();
});
