import { Images } from '@app/components/images';
import { Carousel } from '@app/components/kit/Carousel';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { openBanner } from './bannerTargets';
import type { BannerRecord } from './workData';

interface Props {
  workAdData: BannerRecord[];
  height?: number;
  style?: StyleProp<ViewStyle>;
  loading?: { show(): void; hide(): void };
  messageRefresh?: () => void;
}

/** Pictures that turn by themselves; a tap opens what a picture stands for. */
export function OperationBanner({ workAdData, height = 70, style, loading, messageRefresh }: Props) {
  if (workAdData.length === 0) return <View />;
  const Picture = host.views.AutoRotateImageView;
  return (
    <View style={[{ height, backgroundColor: appStyles.color.container, overflow: 'hidden' }, style]}>
      <Carousel loop autoplay={5000} dots={false} style={StyleSheet.absoluteFill}>
        {workAdData.map((record, at) => (
          <TouchableOpacity
            key={at}
            role="button"
            accessibilityLabel={record.title}
            activeOpacity={0.9}
            disabled={!record.link && !record.newLink}
            style={{ flex: 1 }}
            onPress={() => openBanner(record, { loading, messageRefresh })}
          >
            <Picture
              source={{ uri: record.images }}
              defaultSource={Images.iconDefaultForAd.source}
              resizeMode="cover"
              style={{ width: '100%', height }}
            />
          </TouchableOpacity>
        ))}
      </Carousel>
    </View>
  );
}
