/*
 * Shows at which table the user eats: a band with the location, a picture of where the table
 * stands and the people who sit there. It draws all of this from its props, loads nothing itself
 * and keeps no state. The picture and its heading appear when there is an address for it, and a
 * press on the picture opens the photo browser.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PeopleGrid } from '../PeopleGrid';

interface DiningSeatParams {
  /** Names of those at the table. */
  person?: string[];
  /** Hall and table. */
  seatLocation?: string;
  /** Picture of where the table stands. */
  seatImg?: string;
}

/** At which table the user eats, and with whom. */
export class DiningSeatPage extends BasePage<'newConference', DiningSeatParams> {
  /**
   * Bound to the picture alone, which is drawn only with a seatImg, so the list always holds an
   * address here. controlsDisplayed stands behind the spread so that it wins over a field of the
   * same name from toLookAt.
   */
  private enlarge = () =>
    this.router.jumpToPage('seePhotoBrowser', {
      ...toLookAt([this.props.seatImg]),
      controlsDisplayed: false,
    });

  render() {
    // The defaults let the page open without parameters: the band then shows just its label and
    // the grid gets an empty list. They stand in for undefined only, so person must not be null.
    const { person = [], seatLocation = '', seatImg } = this.props;
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({ title: '座位信息' })}
        <View style={styles.band}>
          <Text numberOfLines={1} style={styles.bandText}>
            {`我的座位\u00a0\u00a0${seatLocation}`}
          </Text>
        </View>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {seatImg ? (
            <>
              <Text style={styles.heading}>本桌位置</Text>
              <TouchableOpacity role="button" aria-label="查看大图" onPress={this.enlarge}>
                <Image source={{ uri: seatImg }} style={styles.picture} />
              </TouchableOpacity>
            </>
          ) : null}
          <Text style={styles.heading}>本桌人员有</Text>
          <PeopleGrid people={person.map((title) => ({ title }))} />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  band: {
    minHeight: 40,
    paddingHorizontal: 16,
    justifyContent: 'center',
    backgroundColor: color.colorBgTransparentPrimary3,
  },
  bandText: { fontSize: 14, lineHeight: 20, color: color.primary },
  content: { padding: 16, paddingTop: 0 },
  heading: {
    marginTop: 16,
    marginBottom: 12,
    fontSize: 16,
    lineHeight: 22,
    fontWeight: '500',
    color: color.textPrimary,
  },
  picture: { width: '100%', height: 190, borderRadius: 8 },
  ground: { backgroundColor: color.container },
});
