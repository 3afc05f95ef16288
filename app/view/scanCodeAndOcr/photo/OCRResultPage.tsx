import { BasePage } from '@app/components/base';
import { ZoomPhoto } from '@app/components/photoBrowser/ZoomPhoto';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import type { OcrReply, TextWords } from './replies';

interface OCRResultParams {
  /** Without a scheme. */
  filePath: string;
  data?: OcrReply<TextWords>;
}

/** What a photographed text says, to correct and to copy, under the photo itself. */
export class OCRResultPage extends BasePage<'scanCodeAndOcr', OCRResultParams, { text?: string }> {
  state = { text: this.props.data?.words_result?.map(({ words }) => `${words}\n`).join('') };

  render() {
    const { windowWidth } = this;
    const { text } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '识别结果' })}
        <View style={{ height: windowWidth * 0.4, backgroundColor: '#000000' }}>
          <ZoomPhoto address={`file://${this.props.filePath}`} />
        </View>
        {text === undefined ? (
          <Text style={styles.nothing}> 未识别出相关信息，请重新拍摄</Text>
        ) : (
          <TextInput
            multiline
            aria-label="识别结果"
            value={text}
            onChangeText={(typed) => this.setState({ text: typed })}
            style={styles.text}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  nothing: { marginTop: 50, textAlign: 'center', fontSize: 14, lineHeight: 20, color: color.textPrimary },
  text: {
    flex: 1,
    marginVertical: 20,
    paddingHorizontal: 16,
    fontSize: 14,
    lineHeight: 18,
    textAlignVertical: 'top',
    color: color.textPrimary,
  },
  page: { flex: 1, backgroundColor: color.container },
});
