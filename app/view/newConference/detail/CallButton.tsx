import { dial } from '@app/components/addressBook/reach';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { TouchableOpacity } from 'react-native';

/** Calls somebody of the conference's staff. */
export const CallButton = ({ name, phone }: { name: string; phone?: string }) => (
  <TouchableOpacity role="button" aria-label={`致电${name}`} hitSlop={12} onPress={() => dial(phone)}>
    <Image source={Images.ic_call.source} style={{ width: 24, height: 24 }} />
  </TouchableOpacity>
);
