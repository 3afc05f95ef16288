import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { captureView } from '@app/components/sharePanel';
import { globals } from '@app/services/globals';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { color } from '@app/services/theme';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { OwnPhoto } from '../OwnPhoto';
import type { SportBadge } from '../records';
import { PictureButtons } from '../share/PictureButtons';
import { postOf } from '../share/picture';
import { BadgeGrid } from './BadgeGrid';

/** The composer covers the page by then. */
const COVERED = 1000;

interface BadgeWallProps {
  badges: readonly SportBadge[];
  /** What the composer says as long as nothing was typed. */
  placeholderText?: string;
  onShared?: () => void;
  onCancel: () => void;
}

/** All badges of the user on one card, to keep as a picture or to post in the circle. */
export class BadgeWall extends BaseComponent<BadgeWallProps> {
  private card = createRef<View>();

  private share = () =>
    void this.busily(
      async () => {
        const post = await postOf(this.card.current, 'myBadage', this.props.placeholderText);
        if (this.life.isOver) return;
        const { onShared } = this.props;
        if (onShared) setTimeout(onShared, COVERED);
        this.router.jumpToPage('publishDynamic', post);
      },
      { failed: this.log },
    );

  private save = async () => {
    if (!(await PermissionsManager.ensure('photo', undefined, this.toast))) return;
    void this.busily(
      async () => {
        const name = await uuidGenerator.getRandomUUID();
        const address = await captureView(this.card.current);
        const isSaved = await new Promise((answer) =>
          this.utils.savePhotoToLocalCamera(address, name, answer),
        );
        this.toast(isSaved ? '保存到相册成功' : '保存到相册失败');
      },
      { failed: this.log },
    );
  };

  render() {
    return (
      <View style={styles.page}>
        <ScrollView style={styles.scroller} contentContainerStyle={styles.frame}>
          <View ref={this.card} style={styles.card}>
            <View style={styles.head}>
              <Image source={this.Images.bg_top_ic.source} resizeMode="cover" style={styles.ground} />
              <OwnPhoto />
              <Text numberOfLines={1} style={styles.name}>
                {globals.userInfo?.displayName}
              </Text>
            </View>
            <BadgeGrid badges={this.props.badges} columns={3} />
            <View style={styles.foot}>
              <Image source={this.Images.logo_small.source} style={styles.logo} />
              <Text style={styles.from}>来自岚峰移动办公</Text>
            </View>
          </View>
        </ScrollView>
        <PictureButtons onSave={this.save} onShare={this.share} onCancel={this.props.onCancel} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  scroller: { flex: 1 },
  frame: { padding: 15 },
  card: {
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: color.container,
    ...web({ boxShadow: '0 4px 20px rgba(0, 0, 0, 0.14)' }),
  },
  head: {
    minHeight: 120,
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 8,
    paddingHorizontal: 20,
  },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  name: { flex: 1, marginLeft: 12, fontSize: 20, fontWeight: '600', color: color.textPureWhite },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 16 },
  logo: { width: 30, height: 30 },
  from: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
});
