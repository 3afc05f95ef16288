/*
 * Shows up to five recommended courses in a carousel that turns by itself, under a title row and a
 * tab bar. The list is loaded after the mount once interactions have settled, and again on a
 * global refresh event or when the tab bar reports a change. Opening a course or the college as a
 * whole takes the same path: a login yields a link, which is then shown in the web view page.
 */
import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Carousel } from '@app/components/kit/Carousel';
import { Image } from '@app/components/kit/Image';
import { BadgeTabBar } from '@app/components/noticePopup/BadgeTabBar';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { _loginLanfengLearn } from '@app/services/session/learning';
import { byMode, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { cardStyles } from '../cards/CardFrame';
import type { CardProps } from '../cards/registry';

interface WeeklyCourse {
  title: string;
  introduce?: string;
  coverPictureUrl?: string;
  /** Called when the course is opened. */
  learningUrl: string;
  /** The course's page on the platform. */
  learningH5Url: string;
}

/**
 * Being outside the class, this is the same array at each render. With a single tab there is
 * nothing to switch to, so tabOnChange serves only to load the courses again.
 */
const tabs = [{ title: '好课推荐', selected: true, dataCount: 0 }];

/** Courses that the staff college recommends. */
export class CourseCard extends BasePage<'main', CardProps, { courses: WeeklyCourse[] }> {
  /**
   * An empty list stands both for no answer yet and for an answer without courses; the card looks
   * the same in either case.
   */
  state: { courses: WeeklyCourse[] } = { courses: [] };

  /**
   * The first load is put off so that it does not compete with a running transition. Its cancel
   * function goes to life, so that a load still waiting when the card ends does not start.
   */
  componentDidMount() {
    this.hear('Global_VodOrorRefresh', this.load);
    this.life.endsWith(afterInteractions(this.load).cancel);
  }

  /** A refused answer empties the list, a failed request leaves it. */
  private load = () => {
    // The answer's own isSuccess is read in take, so a refusal is handled there and not in failed.
    this.fetch<{ isSuccess?: boolean; data?: WeeklyCourse[] }>({
      url: this.apis.WeeklyOneCourses,
      body: { sourceType: 'MobileOfficing', take: 5 },
      isBare: true,
      // The default covers an answer that is undefined. The slice holds the limit even if the
      // server ignores the requested count: seven courses become the first five, while a refusal
      // or missing data becomes an empty list.
      take: ({ isSuccess, data } = {}) => this.setState({ courses: (isSuccess && data?.slice(0, 5)) || [] }),
      failed: () => {},
    });
  };

  /**
   * The login is asked for at each opening and answers through a callback. Without a link the user
   * sees a message and no page opens. Called without a course, it opens the link as it came.
   */
  private openCollege(course?: WeeklyCourse) {
    _loginLanfengLearn((link) => {
      if (!link) return this.toast(globals.strings.noAuthority);
      // The course's address is a parameter inside another address, so it has to be encoded:
      // a=1&b=2 becomes a%3D1%26b%3D2. Unencoded, everything from its first & on would be read as
      // parameters of the outer link. The leading & relies on the link already having a query.
      const url = course ? `${link}&returnurl=${encodeURIComponent(course.learningH5Url)}` : link;
      const title = globals.strings.Track_LanfengSchool;
      this.router.jumpToPage('webViewContainer', { title, url, fromScence: 'buttonCard' });
    });
  }

  private openCourse(course: WeeklyCourse) {
    // The answer is not used and a failure is swallowed, so this call neither delays nor prevents
    // the opening.
    ask({ url: course.learningUrl }).catch(() => {});
    this.openCollege(course);
  }

  /**
   * Passed straight to map, so the second argument is the position. It serves as the key, since
   * the courses carry no id of their own.
   */
  private renderCourse = (course: WeeklyCourse, at: number) => {
    const Picture = host.views.AutoRotateImageView;
    return (
      <TouchableOpacity key={at} role="button" style={styles.course} onPress={() => this.openCourse(course)}>
        <Picture
          source={{ uri: course.coverPictureUrl }}
          defaultSource={this.Images.iconDefaultForAd.source}
          resizeMode="stretch"
          style={styles.cover}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {course.title}
          </Text>
          <Text numberOfLines={3} style={styles.introduction}>
            {course.introduce}
          </Text>
        </View>
      </TouchableOpacity>
    );
  };

  render() {
    // With courses the lower part is 180 high, 132 for the carousel and 48 for the tab bar.
    // Without them it shrinks to 62 and the carousel is not mounted at all. A change of the
    // carousel's height must be matched in the 180.
    const { courses } = this.state;
    return (
      <View style={[cardStyles.panel, styles.ground]}>
        <View style={styles.titleRow}>
          <Text style={[cardStyles.title, styles.plain]}>岚峰学院</Text>
          <TouchableOpacity role="button" style={styles.more} onPress={() => this.openCollege()}>
            <Text style={styles.moreText}>更多</Text>
            <Image source={this.Images.ic_right_line.source} style={styles.arrow} />
          </TouchableOpacity>
        </View>
        <View style={{ height: courses.length > 0 ? 180 : 62 }}>
          <BadgeTabBar tabs={tabs} width={60} tabOnChange={this.load} tabBarStyle={styles.tabBar} />
          {courses.length > 0 && (
            <Carousel
              loop
              autoplay={4000}
              style={styles.carousel}
              dotsStyle={styles.dots}
              dotStyle={styles.dot}
              activeDotStyle={{ width: 10, backgroundColor: '#007aff' }}
            >
              {courses.map(this.renderCourse)}
            </Carousel>
          )}
        </View>
      </View>
    );
  }
}

/**
 * In a slide the cover ends 12 + 84 = 96 points down, which leaves 36 of the carousel's 132 for
 * the dots near its lower edge.
 */
const styles = StyleSheet.create({
  titleRow: {
    height: 48,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  more: { height: 48, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 14, height: 14, marginLeft: 2 },
  carousel: { height: 132 },
  dots: { bottom: 8 },
  dot: { backgroundColor: byMode('rgba(0,0,0,0.2)', 'rgba(255,255,255,0.25)') },
  course: { flex: 1, flexDirection: 'row', padding: 18, paddingTop: 12 },
  cover: { width: 112, height: 84, borderRadius: 4 },
  texts: { flex: 1, marginLeft: 12 },
  name: { fontSize: 15, fontWeight: '600', marginBottom: 4, color: color.textPrimary },
  introduction: { fontSize: 12, lineHeight: 18, color: color.textLevel },
  ground: { backgroundColor: color.container },
  plain: { color: color.textPrimary },
  moreText: { fontSize: 12, color: color.textLevel },
  tabBar: { borderColor: color.circleItemLine },
});
