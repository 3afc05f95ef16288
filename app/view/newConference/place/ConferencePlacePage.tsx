/*
 * Shows where a conference takes place on a map and hands the position over to a map app on the
 * phone. The coordinates arrive in BD-09, as numbers or strings, and one getter turns them into
 * the point that both the map and the navigation button read. The map gets that point unchanged,
 * while the button converts it to GCJ-02 before mapLinking offers the apps. Without coordinates an
 * empty view takes the place of the map, and the button answers with a toast.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { mapLocationFacade } from '@app/services/map';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { bd09ToGcj02 } from './bd09';
import { mapLinking } from './mapLinking';

interface ConferencePlaceParams {
  address?: string;
  /** In BD-09. */
  latitude?: number | string;
  longitude?: number | string;
}

/** Where a conference takes place, and the way there. */
export class ConferencePlacePage extends BasePage<'newConference', ConferencePlaceParams> {
  /**
   * Gives undefined when a coordinate is missing, so callers have a single check to make. Strings
   * become numbers here, '30.25' for instance 30.25, because the conversion calculates with them.
   */
  private get point() {
    const { latitude, longitude } = this.props;
    return latitude && longitude ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined;
  }

  private navigate = () => {
    const { point } = this;
    if (!point) return this.toast(this.strings.invalidAddress);
    // The longitude goes first here, the reverse of the order in point; swapped arguments would
    // still compile, as both are numbers. The result must travel with type 'gcj02', or the links
    // would declare it as WGS-84.
    const { latitude: lat, longitude: lng } = bd09ToGcj02(point.longitude, point.latitude);
    void mapLinking.navigate({ lat, lng, type: 'gcj02', title: this.props.address ?? '' });
  };

  private renderMap() {
    const { TavrinMapView, MapTypes } = mapLocationFacade;
    const { point } = this;
    if (!point) return <EmptyDataView style={{ flex: 1 }} />;
    const { address } = this.props;
    return (
      <TavrinMapView
        style={{ flex: 1 }}
        mapType={MapTypes.NORMAL}
        zoomLevel={16}
        mapCenter={point}
        gesturesEnabled
        draggable
        annotations={[{ id: 'TEST_userPoint', ...point, title: address, subtile: address }]}
      />
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.meetingAddress })}
        {this.renderMap()}
        <View style={styles.footer}>
          <Text numberOfLines={2} style={styles.address}>
            {this.props.address}
          </Text>
          <TouchableOpacity role="button" aria-label="导航" onPress={this.navigate}>
            <Image source={this.Images.ConferenceNav.source} style={styles.go} />
          </TouchableOpacity>
        </View>
        <BottomSpace />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  footer: {
    minHeight: 72,
    padding: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: color.container,
  },
  address: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '700', color: color.textPrimary },
  go: { width: 40, height: 40 },
});
