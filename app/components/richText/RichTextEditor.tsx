import { color } from '@app/services/theme';
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import Squire from 'squire-rte';
import { Images } from '../images';
import { Image } from '../kit/Image';
import { keepsFocus } from '../kit/web';
import { cleanFragment, cleanHtml } from './html';
import './richText.css';

export interface RichTextHandle {
  getHtml(): string;
  /** At the place where the user wrote last. */
  insertPicture(source: string): void;
  focus(): void;
}

interface RichTextProps {
  /** Read once. */
  initialHtml: string;
  /** Buttons for lists, below the text. */
  hasToolbar?: boolean;
  /** Before them stands one that adds a picture. */
  onAddPicture?: () => void;
  /** After each change, and once when the text is there. The text itself is asked for when it is needed. */
  onChange?: (isEmpty: boolean) => void;
  ref?: Ref<RichTextHandle>;
}

const hasContent = (root: HTMLElement) => !!root.textContent?.trim() || !!root.querySelector('img, li');

const lists = [
  { tag: 'UL', label: '项目符号列表', marks: ['•', '•', '•'] },
  { tag: 'OL', label: '编号列表', marks: ['1', '2', '3'] },
] as const;

const ListIcon = ({ marks }: { marks: readonly string[] }) => (
  <svg width="24" height="24" viewBox="0 0 24 24" fill={color.textFive} aria-hidden="true">
    {marks.map((mark, at) => (
      <g key={at}>
        <text x="2" y={8.5 + at * 7} fontSize="7">
          {mark}
        </text>
        <rect x="9" y={5 + at * 7} width="13" height="1.8" rx=".9" />
      </g>
    ))}
  </svg>
);

const HINT = '请输入内容';

/** Text with pictures and lists. What it gives is clean HTML. */
export function RichTextEditor(props: RichTextProps) {
  const { initialHtml, hasToolbar, onAddPicture, ref } = props;
  const root = useRef<HTMLDivElement>(null);
  const editor = useRef<Squire>(null);
  const first = useRef(initialHtml);
  const latest = useRef(props);
  latest.current = props;
  const [isEmpty, setEmpty] = useState(!initialHtml);
  const [path, setPath] = useState('');

  const html = () => {
    const element = root.current;
    return element && hasContent(element) ? cleanHtml(editor.current?.getHTML() ?? '') : '';
  };
  const getHtml = useRef(html);
  getHtml.current = html;

  useImperativeHandle(ref, () => ({
    getHtml: () => getHtml.current(),
    insertPicture(source) {
      const squire = editor.current;
      if (!squire) return;
      // It stands in a line of its own, and the text goes on below it.
      const picture = document.createElement('img');
      picture.src = source;
      squire.insertHTML(`<p>${picture.outerHTML}</p><p><br></p>`);
      // At the end of a long text nobody would see it.
      const added = [...root.current!.querySelectorAll('img')].findLast(({ src }) => src === picture.src);
      const reveal = () => added?.scrollIntoView({ block: 'nearest' });
      reveal();
      // It grows when it has come. Whoever writes elsewhere by then stays there.
      const grown = () => {
        const top = added?.getBoundingClientRect().top ?? 0;
        if (top > 0 && top < innerHeight) reveal();
      };
      added?.decode().then(grown, grown);
    },
    focus: () => editor.current?.focus(),
  }));

  // At once: whoever asked for the text before it is there would take it for an empty one.
  useLayoutEffect(() => {
    const squire = new Squire(root.current!, { blockTag: 'P', sanitizeToDOMFragment: cleanFragment });
    editor.current = squire;
    squire.setHTML(first.current);
    // A picture may come before anybody has touched the text.
    squire.moveCursorToEnd();
    const changed = () => {
      const isNothing = !hasContent(root.current!);
      setEmpty(isNothing);
      latest.current.onChange?.(isNothing);
    };
    squire.addEventListener('input', changed);
    squire.addEventListener('pathChange', () => setPath(squire.getPath()));
    changed();
    return () => {
      squire.destroy();
      editor.current = null;
    };
  }, []);

  const isIn = (tag: string) => path.split('>').some((part) => part.split('.')[0] === tag);
  const toggle = (tag: 'UL' | 'OL') => {
    const squire = editor.current;
    if (isIn(tag)) squire?.removeList();
    else if (tag === 'UL') squire?.makeUnorderedList();
    else squire?.makeOrderedList();
  };
  return (
    <View style={{ flex: 1 }}>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.paper} keyboardShouldPersistTaps="always">
        <div
          ref={root}
          role="textbox"
          tabIndex={0}
          aria-multiline="true"
          aria-label={HINT}
          contentEditable
          suppressContentEditableWarning
          className="rich-text"
          data-placeholder={isEmpty ? HINT : undefined}
          style={{ color: color.textPrimary }}
        />
      </ScrollView>
      {hasToolbar && (
        <View style={styles.bar}>
          {onAddPicture && (
            <TouchableOpacity
              role="button"
              aria-label="插入图片"
              {...keepsFocus}
              style={styles.button}
              onPress={onAddPicture}
            >
              <Image source={Images.image_rect.source} style={styles.icon} />
            </TouchableOpacity>
          )}
          {lists.map(({ tag, label, marks }) => (
            <TouchableOpacity
              key={tag}
              role="button"
              aria-label={label}
              aria-pressed={isIn(tag)}
              {...keepsFocus}
              style={[styles.button, isIn(tag) && styles.ground]}
              onPress={() => toggle(tag)}
            >
              <View style={styles.icon}>
                <ListIcon marks={marks} />
              </View>
            </TouchableOpacity>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A tap anywhere below the text writes at its end.
  paper: { flexGrow: 1 },
  bar: {
    height: 50,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.divider,
  },
  button: { width: 44, height: 40, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  ground: { backgroundColor: color.divider },
});
