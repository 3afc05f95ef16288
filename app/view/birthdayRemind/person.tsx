import { Images } from '@app/components/images';
import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { plainName } from '@app/services/tools/plainName';

/** A length of the cards' design, which is drawn for a window 414 wide. */
export const unit = (length: number) => (length * appStyles.cssSize.DeviceWidth) / 414;

/** What the cards call the user. */
export const greetingDisplayName = () => plainName(globals.userInfo?.displayName);

/** The signed-in user's photo in a circle. */
export function UserPhoto({ size }: { size: number }) {
  const Picture = host.views.AutoRotateImageView;
  return (
    <Picture
      enableAutoRotate
      source={{ uri: `${apiTableIndex.CommonApi.headPortraitURLs}GetImage?userCode=${globals.userInfo?.id}` }}
      defaultSource={Images.ic_def_portrait.source}
      resizeMode="cover"
      style={{ width: size, height: size, borderRadius: size / 2 }}
    />
  );
}
