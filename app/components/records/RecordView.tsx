import { config } from '@app/services/config';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { Fragment, memo, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../formRow/DividerLine';
import { Image } from '../kit/Image';
import { toLookAt } from '../photoBrowser/photos';
import { openRecordFile } from './openRecordFile';
import type { RecordFileEntry, RecordLine, RecordPerson, RecordSection } from './types';

interface RecordViewProps<D> {
  data: D;
  sections: readonly RecordSection<D>[];
  /** Around the download of a file. */
  onDownload?: (isRunning: boolean) => void;
}

const NOTHING = '--';

/** A record of the server as titled blocks of labels and values, from a table of its fields. */
export const RecordView = memo(function RecordView({ data, sections, onDownload }: RecordViewProps<any>) {
  return sections.map(({ title, records, lines, emptyText, isSpaced, isRight }, at) => {
    const blocks = records(data);
    if (!blocks.length && emptyText === undefined) return null;
    return (
      <View key={`${title ?? ''}${at}`}>
        {title ? (
          <Text role="heading" aria-level={2} style={styles.title}>
            {title}
          </Text>
        ) : at > 0 ? (
          <View style={styles.gap} />
        ) : null}
        <View style={styles.ground}>
          {!blocks.length && <Text style={[styles.line, styles.value, styles.quiet]}>{emptyText}</Text>}
          {blocks.map((record, block) => (
            <Fragment key={block}>
              {block > 0 && <DividerLine style={isSpaced && [styles.gap, styles.shade]} />}
              {lines.map((line, place) => (
                <Line
                  key={line.label ?? place}
                  line={line}
                  record={record}
                  isRight={isRight}
                  onDownload={onDownload}
                />
              ))}
            </Fragment>
          ))}
        </View>
      </View>
    );
  });
}) as <D>(props: RecordViewProps<D>) => ReactNode;

interface LineProps {
  line: RecordLine<any>;
  record: any;
  isRight?: boolean;
  onDownload?: (isRunning: boolean) => void;
}

function Line({ line, record, isRight, onDownload }: LineProps) {
  const { kind = 'plain', label, value, empty = NOTHING, isShown } = line;
  if (isShown && !isShown(record)) return null;
  const found = typeof value === 'function' ? value(record) : record[value];
  const isCentred = kind === 'plain';
  const isUnder = kind === 'under';
  return (
    <View style={[styles.line, { alignItems: isCentred ? 'center' : 'flex-start' }, isUnder && styles.stack]}>
      {label && kind !== 'paragraph' ? (
        <Text style={[styles.label, kind === 'wide' && styles.wide, isUnder && styles.over]}>{label}</Text>
      ) : null}
      <View style={[!isUnder && styles.content, isRight && styles.atEnd]}>
        {kind === 'files' ? (
          <Files files={found} empty={empty} onDownload={onDownload} />
        ) : kind === 'persons' ? (
          <Persons persons={found} empty={empty} />
        ) : kind === 'pictures' ? (
          <Pictures pictures={found} empty={empty} />
        ) : (
          <Value line={line} record={record} text={found || empty} />
        )}
      </View>
    </View>
  );
}

function Value({ line, record, text }: { line: RecordLine<any>; record: any; text: ReactNode }) {
  const onPress = 'onPress' in line ? line.onPress : undefined;
  if (typeof text === 'object') return text;
  return (
    <Text
      selectable
      role={onPress && 'link'}
      onPress={onPress && (() => onPress(record))}
      style={[styles.value, { color: onPress ? color.primary : color.textPrimary }]}
    >
      {String(text)}
    </Text>
  );
}

function Files({
  files,
  empty,
  onDownload,
}: {
  files?: readonly RecordFileEntry[] | null;
  empty: string;
  onDownload?: LineProps['onDownload'];
}) {
  if (!Array.isArray(files) || !files.length) {
    return <Text style={[styles.value, styles.plain]}>{empty}</Text>;
  }
  const loading = { start: () => onDownload?.(true), end: () => onDownload?.(false) };
  return files.map((file: RecordFileEntry, at) => (
    <TouchableOpacity
      key={at}
      role="button"
      disabled={!file.path}
      style={at > 0 && styles.next}
      onPress={() => openRecordFile(file, loading)}
    >
      <Text style={[styles.value, file.path ? styles.accent : styles.plain]}>{file.fileName || '附件'}</Text>
    </TouchableOpacity>
  ));
}

function Persons({ persons, empty }: { persons?: readonly RecordPerson[] | null; empty: string }) {
  if (!persons?.length) return <Text style={[styles.value, styles.plain]}>{empty}</Text>;
  return (
    <View style={styles.persons}>
      {persons.map(({ name, photo }, at) => (
        <View key={at} style={styles.person}>
          {photo ? <Image source={{ uri: photo }} style={styles.photo} /> : null}
          <Text style={[styles.value, styles.plain]}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

function Pictures({ pictures, empty }: { pictures?: readonly (string | undefined)[] | null; empty: string }) {
  const shown = (pictures ?? []).filter((address) => !!address) as string[];
  if (!shown.length) return <Text style={[styles.value, styles.plain]}>{empty}</Text>;
  return (
    <View style={styles.pictures}>
      {shown.map((uri, at) => (
        <TouchableOpacity
          key={at}
          role="button"
          aria-label="查看图片"
          style={styles.frame}
          onPress={() => jumpToPage('seePhotoBrowser', { ...toLookAt(shown, at), controlsDisplayed: false })}
        >
          <Image source={{ uri }} defaultSource={config.iconDefaultForRow} style={styles.picture} />
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: 16,
    fontSize: 16,
    lineHeight: 44,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  gap: { height: 10 },
  line: { flexDirection: 'row', gap: 10, paddingHorizontal: 16, paddingVertical: 10 },
  label: { width: '32%', fontSize: 14, lineHeight: 20, color: color.textLevel },
  wide: { width: 'auto', flexShrink: 0, maxWidth: '60%' },
  stack: { flexDirection: 'column', gap: 4 },
  over: { width: 'auto' },
  content: { flex: 1, minWidth: 0 },
  atEnd: { alignItems: 'flex-end' },
  value: { fontSize: 14, lineHeight: 20, overflowWrap: 'anywhere', whiteSpace: 'pre-wrap' },
  next: { marginTop: 6 },
  persons: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  photo: { width: 24, height: 24, borderRadius: 12 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  frame: {
    width: 64,
    height: 64,
    borderWidth: 1,
    borderRadius: 4,
    overflow: 'hidden',
    borderColor: color.divider,
  },
  picture: { flex: 1, resizeMode: 'cover' },
  ground: { backgroundColor: color.container },
  quiet: { color: color.textSecondary },
  shade: { backgroundColor: color.colorBgGray },
  plain: { color: color.textPrimary },
  accent: { color: color.primary },
});
