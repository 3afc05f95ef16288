import { color } from '@app/services/theme';
import { create } from 'qrcode';
import { useMemo } from 'react';

/** The dark squares of a text's code, one unit each. */
function squaresOf(text: string) {
  const { modules } = create(text, { errorCorrectionLevel: 'L' });
  const dark = Array.from(modules.data, (isDark, at) =>
    isDark ? `M${at % modules.size} ${Math.floor(at / modules.size)}h1v1h-1z` : '',
  );
  return { size: modules.size, path: dark.join('') };
}

/** A text for other phones to read. */
export function QRCode({ text, size }: { text: string; size: number }) {
  const code = useMemo(() => squaresOf(text), [text]);
  return (
    <svg
      role="img"
      aria-label="二维码"
      width={size}
      height={size}
      viewBox={`0 0 ${code.size} ${code.size}`}
      shapeRendering="crispEdges"
    >
      <path d={code.path} fill={color.textPrimary} />
    </svg>
  );
}
