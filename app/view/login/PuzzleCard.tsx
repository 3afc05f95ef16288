import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { usePan } from '@app/components/kit/usePan';
import { elementOf, web } from '@app/components/kit/web';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Dimensions, Pressable, StyleSheet, Text, View } from 'react-native';
import { headerHeight } from './LoginHeader';
import { gripOf, HANDLE, type PuzzleChallenge, pieceOffset, TRACK_MARGIN } from './puzzle';

interface PuzzleCardProps {
  pictures: { challenge: PuzzleChallenge; imgW: number; imgH: number; pieceW: number; pieceH: number };
  look: 'normal' | 'failed' | 'success';
  dragType: boolean;
  tuLingShowType: boolean;
  busy: boolean;
  onHideHint: () => void;
  onRefresh: () => void;
  /** Told where on the screen the finger let go. */
  onRelease: (x: number) => void;
  onClose: () => void;
}

const BAR_BLUE = 'rgb(226, 242, 255)';
const BAR_RED = 'rgb(255, 234, 236)';

/** A picture with a gap, and the piece that fills it: the server judges where it is let go. */
export function PuzzleCard(props: PuzzleCardProps) {
  const { pictures, look, dragType, tuLingShowType, busy, onRefresh, onClose } = props;
  const { challenge, imgW, imgH, pieceW, pieceH } = pictures;
  const track = Dimensions.get('window').width - 2 * TRACK_MARGIN;
  const handle = useRef<View>(null);
  const drag = useRef({ grip: 0, startX: 0, moved: false });
  const [offset, setOffset] = useState(0);
  const [gliding, setGliding] = useState(true);

  // After each attempt the piece is back at the start.
  useEffect(() => {
    if (busy) return;
    setGliding(true);
    setOffset(0);
  }, [busy]);

  usePan(
    handle,
    dragType &&
      look !== 'success' && {
        start({ x, dx }) {
          const { left } = elementOf(handle.current)!.getBoundingClientRect();
          drag.current = { grip: gripOf(x - dx - left, pieceW), startX: x - dx, moved: false };
        },
        move({ x }) {
          props.onHideHint();
          const { grip, startX, moved } = drag.current;
          if (look !== 'normal' || (!moved && x === startX)) return;
          const next = pieceOffset(x, grip, track);
          // The handle slips out from under the finger first, and follows it exactly from then on.
          setGliding(!moved);
          drag.current.moved = true;
          if (next !== undefined) setOffset(next);
        },
        end: ({ x }) => props.onRelease(x),
      },
  );

  const failed = look === 'failed';
  const shift = web({
    transform: `translateX(${offset}px)`,
    transition: gliding ? 'transform 160ms ease-out' : 'none',
  });
  const hint = failed ? '验证失败' : tuLingShowType ? '向右拖动滑块填充拼图' : '';
  return (
    <View style={[StyleSheet.absoluteFill, { paddingTop: headerHeight() + 20 }]}>
      <Pressable accessibilityLabel="关闭验证" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={[styles.card, { height: imgH + 66 }]}>
        <View style={{ width: track, height: imgH }}>
          <Image
            source={{ uri: challenge.BackgroundImageUrl }}
            defaultSource={config.iconDefaultForBanner}
            style={{ width: imgW || track, height: imgH }}
          />
          <Pressable accessibilityLabel="换一张" style={styles.refresh} hitSlop={10} onPress={onRefresh}>
            <Image {...Images.tl_slider2} style={styles.refreshIcon} />
          </Pressable>
        </View>
        <View style={[styles.track, { width: track }]} />
        {look === 'success' ? (
          <View style={[styles.bar, styles.success, { top: imgH + 20, width: track }]}>
            <Image {...Images.tl_slider3} style={styles.successIcon} />
            <Text style={[styles.hint, styles.accent]}>验证成功</Text>
          </View>
        ) : (
          <View pointerEvents="box-none" style={[styles.group, shift, { width: track - offset }]}>
            <Image source={{ uri: challenge.SlideImageUrl }} style={{ width: pieceW, height: pieceH }} />
            <View style={[styles.bar, { top: imgH + 10, backgroundColor: failed ? BAR_RED : BAR_BLUE }]}>
              <View ref={handle} role="slider" aria-label="拖动滑块" style={styles.handle}>
                <Image {...(failed ? Images.tl_slider1 : Images.tl_slider)} style={styles.handleIcon} />
              </View>
              <Text
                numberOfLines={1}
                style={[styles.hint, { color: failed ? color.textMandatory : color.textLevel }]}
              >
                {hint}
              </Text>
            </View>
          </View>
        )}
        {busy && (
          <View style={styles.busy}>
            <ActivityIndicator color={color.primary} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: TRACK_MARGIN - 10,
    padding: 10,
    borderRadius: 8,
    overflow: 'hidden',
    shadowColor: '#1f3f77',
    shadowOpacity: 0.14,
    shadowRadius: 16,
    shadowOffset: { width: 0, height: 4 },
    backgroundColor: color.container,
  },
  refresh: { position: 'absolute', top: 10, right: 10 },
  refreshIcon: { width: 24, height: 24 },
  track: { height: HANDLE, marginTop: 10, backgroundColor: 'rgba(0, 128, 255, 0.5)' },
  group: { position: 'absolute', top: 10, left: 10, bottom: 10 },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: HANDLE,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: BAR_BLUE,
  },
  success: { left: 10, right: undefined, justifyContent: 'center', gap: 6 },
  successIcon: { width: 18, height: 18 },
  handle: { width: HANDLE, height: HANDLE, ...web({ touchAction: 'none', cursor: 'grab' }) },
  handleIcon: { width: HANDLE, height: HANDLE },
  hint: { marginLeft: 12, fontSize: 14 },
  busy: {
    ...StyleSheet.absoluteFillObject,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.4)',
  },
  accent: { color: color.primary },
});
