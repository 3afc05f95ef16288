import sharp from 'sharp';

const icons = import.meta.glob<string>(
  '/node_modules/@tabler/icons/icons/outline/{address-book,box,briefcase,mail,message-circle,news,notes,tool}.svg',
  { eager: true, query: '?raw', import: 'default' },
);

function drawing(name: string, isSelected: boolean) {
  const [line, filling] = isSelected ? ['#0080ff', '#0080ff33'] : ['#8a94a3', 'none'];
  return icons[`/node_modules/@tabler/icons/icons/outline/${name}.svg`]
    ?.replace('fill="none"', `fill="${filling}"`)
    .replace('width="24"', 'width="72"')
    .replace('height="24"', 'height="72"')
    .replaceAll('currentColor', line);
}

const made = new Map<string, Promise<Buffer>>();

/** A tab's icon: grey lines, or the app's blue with a light filling when the tab is current. */
export function tabIcon(name: string, isSelected: boolean): Promise<Buffer> | undefined {
  const svg = drawing(name, isSelected);
  if (!svg) return undefined;
  // Each start loads them before anything else can be drawn, and phones are quicker with a bitmap.
  const icon = made.get(svg) ?? sharp(Buffer.from(svg)).png().toBuffer();
  made.set(svg, icon);
  return icon;
}
