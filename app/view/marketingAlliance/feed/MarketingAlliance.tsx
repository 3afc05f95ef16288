import { tracked } from '@app/components/base';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { trackEventNames } from '@app/services/strings';
import { View } from 'react-native';
import type { AcademyMenu } from '../academy';
import { FeedPage } from './FeedPage';
import { MenuBar } from './MenuBar';

/** The marketing academy: all its articles, over the menus that narrow them down. */
class Home extends FeedPage {
  private menus = this.loaded<AcademyMenu[]>({
    url: () => this.apis.urlForTabCardList,
    loading: false,
  });

  protected load() {
    super.load();
    this.menus.load();
  }

  render() {
    const { data } = this.menus;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '营销学院',
          rightButton: this.renderRightButton({
            images: [
              {
                source: this.Images.icon_navBtn.nav_search,
                onPress: () => this.router.jumpToPage('MASearchList'),
              },
            ],
          }),
        })}
        <View style={{ flex: 1 }}>{this.renderFeed()}</View>
        {data?.length ? (
          <MenuBar
            menus={data}
            onChoose={({ code: Code, name: title }) =>
              this.router.jumpToPage('marketingAllianceList', { Code, title })
            }
          />
        ) : null}
        <BottomSpace />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MarketingAlliance = tracked(trackEventNames.Track_MarketingAlliance, Home);
