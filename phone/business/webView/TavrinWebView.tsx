import type { TavrinWebViewProps } from '@app/services/native/types';
import { isValidElement, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { type Look, WebFrame } from './WebFrame';
import './webView.css';

/** Drawn while a page loads: an element, or what draws one. */
const drawn = (given: any) => (isValidElement(given) ? given : typeof given === 'function' ? given() : null);

/** For screens that draw no trouble of their own. */
const Unreachable = ({ onRetry }: { onRetry: () => void }) => (
  <div className="web-view-unreachable">
    <p>网页无法打开</p>
    <button type="button" onClick={onRetry}>
      重新加载
    </button>
  </div>
);

/** Shows web pages and texts of HTML, and speaks with them. */
export default function TavrinWebView(props: TavrinWebViewProps) {
  const { source, style, renderError, showProgress, progressStyle, startInLoadingState } = props;
  const holder = useRef<HTMLDivElement>(null);
  const latest = useRef(props);
  latest.current = props;
  const [{ progress, trouble, outside }, show] = useState<Look>({ progress: 0 });
  const [frame] = useState(
    () =>
      new WebFrame(
        () => holder.current,
        () => latest.current,
        show,
      ),
  );
  useImperativeHandle(props.ref, () => frame, [frame]);
  useEffect(() => () => frame.close(), [frame]);
  const { uri, html } = source ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new source is one with another page
  useEffect(() => frame.open(source ?? {}), [uri, html]);

  const isLoading = progress < 1;
  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#fff' }, style]}>
      <div ref={holder} className="web-view" />
      {startInLoadingState && isLoading && drawn(props.webViewLoading)}
      {trouble && (
        <div className="web-view-trouble">
          {renderError ? renderError(trouble) : <Unreachable onRetry={() => frame.reload()} />}
        </div>
      )}
      {outside && (
        <a className="web-view-outside" href={outside} target="_blank" rel="noreferrer">
          在浏览器中打开
        </a>
      )}
      {showProgress && isLoading && (
        <div
          className="web-view-progress"
          style={{
            height: progressStyle?.height ?? 2,
            background: progressStyle?.color,
            width: `${progress * 100}%`,
          }}
        />
      )}
    </View>
  );
}
