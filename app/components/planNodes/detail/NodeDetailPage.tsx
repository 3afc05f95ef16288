import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { NodeFile } from './AttachmentStrip';
import { FeedbackSummaryView } from './FeedbackSummaryView';
import { NodeInfoRow } from './NodeInfoRow';

interface PlanFileRecord {
  fileName?: string;
  fileType?: string;
  url?: string;
}

interface NodeAbout {
  title?: string;
  heading?: string;
  rows: readonly (readonly [title: string, value?: string])[];
  detail?: string;
  time?: string;
  /** Of the files of the newest report. */
  resourceId?: string;
}

interface State {
  images: { url: string }[];
  files: NodeFile[];
}

/** What a file's type leaves open is shown nowhere. */
function sorted(records: readonly PlanFileRecord[]): State {
  const there = records.filter(({ fileType, url }) => fileType && url);
  const isImage = ({ fileType }: PlanFileRecord) => fileType!.includes('image');
  return {
    images: there.filter(isImage).map(({ url = '' }) => ({ url })),
    files: there
      .filter((record) => !isImage(record))
      .map(({ fileName = '', url = '' }) => ({ name: fileName, url })),
  };
}

/** A node of a plan to read, with the newest report on it. */
export abstract class NodeDetailPage<M extends string, P> extends BasePage<M, P, State> {
  state: State = { images: [], files: [] };
  protected abstract about: NodeAbout;
  protected abstract files: { url: string; failText: string; mayBeNone?: boolean };
  protected summary: { hasBox?: boolean; ground?: string } = {};

  componentDidMount() {
    const { resourceId } = this.about;
    const { url, failText, mayBeNone } = this.files;
    if (!resourceId) return;
    const failed = () => this.toast(failText);
    this.fetch<PlanFileRecord[]>({
      url,
      by: 'post',
      isBare: true,
      body: { resourceId, fileClass: 'planManager' },
      loading: true,
      take: (records) => {
        if (Array.isArray(records)) this.setState(sorted(records));
        else if (records || !mayBeNone) failed();
      },
      failed,
    });
  }

  render() {
    const { title, heading, rows, detail, time } = this.about;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
          {heading && (
            <Text role="heading" aria-level={2} style={styles.heading}>
              {heading}
            </Text>
          )}
          <View style={styles.block}>
            {rows.map(([name, value], at) => (
              <NodeInfoRow key={name} title={name} value={value} hasLine={at < rows.length - 1} />
            ))}
          </View>
          <View style={[styles.block, styles.apart]}>
            <FeedbackSummaryView
              {...this.state}
              {...this.summary}
              detail={detail}
              time={time}
              wait={() => this.life.wait()}
            />
          </View>
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, fontSize: 14, lineHeight: 44, color: color.textSecondary },
  block: { backgroundColor: color.container },
  apart: { marginTop: 10 },
});
