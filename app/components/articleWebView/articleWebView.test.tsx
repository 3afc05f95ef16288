import { hostAddress } from '@app/services/config/settings';
import { host } from '@app/services/native/host';
import { finger } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { clearFaults, failNext, signIn } from '@tests/server';
import { createRef } from 'react';
import { ScrollView } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { cleanArticle } from '../richText/html';
import { ArticleWebView } from '.';

const picture = `${hostAddress('BrantelGroupWebApp')}/OmbrixWebApp/Files/picture.svg`;
const web = () => page.frameLocator(page.getByTitle('网页'));
const frame = () => page.getByTitle('网页').element();
const height = () => frame().getBoundingClientRect().height;
const { platform } = host.profile;

beforeEach(() => signIn());
afterEach(() => {
  host.profile.platform = platform;
});

const tall = (points: number) => `<div style="height:${points}px">正文</div>`;

test.each([
  ['android', 30],
  ['ios', 0],
] as const)(
  'an article is as high as its text, and its pictures can be opened: %s',
  async (phone, margin) => {
    host.profile.platform = phone;
    const onImgClick = vi.fn();
    const article = createRef<ArticleWebView>();
    const drawing = `<svg width="50" height="50" style="position:absolute"><a xlink:href="https://a.example"><rect aria-label="图" width="50" height="50"/></a></svg>`;
    const content = `${drawing}<h2 id="praiseNum">1</h2><a href="https://a.example" style="display:block;padding:20px">链接</a>
    <img src="${picture}" alt="一" style="height:100px"><img src="${picture}?b,c" alt="二" style="height:100px">${tall(400)}`;
    await show(<ArticleWebView ref={article} content={content} onImgClick={onImgClick} />);
    await expect.poll(height).toBeGreaterThan(700 + margin);
    expect(height()).toBeLessThan(780 + margin);
    await web().getByLabelText('图').click();
    await web().getByText('链接').click();
    article.current!.sendMessage({ command: 'changeNewsNum', data: { praiseNum: 28, scanNum: 5 } });
    await web().getByText('28').hover({ timeout: 3000 });
    await web().getByAltText('二').click();
    await expect.poll(() => onImgClick.mock.calls).toEqual([[1, [picture, `${picture}?b,c`]]]);
  },
);

test.each(['android', 'ios'] as const)(
  'a finger on the text moves the screen around it: %s',
  async (phone) => {
    host.profile.platform = phone;
    await show(
      <ScrollView testID="screen" style={{ flex: 1 }}>
        <ArticleWebView content={tall(2000)} />
      </ScrollView>,
    );
    await expect.poll(height).toBeGreaterThan(2000);
    const screen = page.getByTestId('screen').element();
    await finger.drag(screen, { dy: -200, rest: 100 });
    // A busy browser follows a finger late, so not all of the way.
    await expect.poll(() => screen.scrollTop).toBeGreaterThan(0);
  },
);

test('an article keeps its layout, films and links, and loses whatever would act by itself', () => {
  const kept =
    '<style>td{color:red}</style><embed src="https://a.example/film.mp4"><table rules="all" bgcolor="#eee"><tbody><tr><td style="padding:4px" align="center">表</td>' +
    '</tr></tbody></table><video src="https://a.example/film.mp4" controls=""></video>' +
    '<iframe src="https://a.example/film"></iframe><a href="https://a.example/" target="_blank">原文</a>';
  const acting =
    '<form action="/leave" method="post"><input name="days"></form><script>document.forms[0].submit()</script>' +
    '<img src="x" onerror="send()"><meta http-equiv="refresh" content="0;url=/leave">';
  expect(cleanArticle(kept + acting)).toBe(`${kept}<input name="days"><img src="x">`);
  expect(cleanArticle('<style><!-- p{color:red} --></style>文')).toBe('<style>  p{color:red}  </style>文');
});

test('a picture that comes late has its room, and the article grows by what it takes more', async () => {
  const late = `${hostAddress('BrantelGroupWebApp')}/OmbrixWebApp/News/Images/phone.svg`;
  await failNext('News/Images/phone.svg', { isHeld: true });
  await show(<ArticleWebView content={`<img src="${late}">${tall(400)}`} />);
  const { width } = frame().getBoundingClientRect();
  const withPicture = (ratio: number) => Math.round(400 + 10 + 30 + (width - 32) * ratio);
  await expect.poll(height).toBe(withPicture(2 / 3));
  await clearFaults();
  await expect.poll(height).toBe(withPicture(3 / 4));
});

test.each([
  ['12345', 'https://a.example/report', 320, 320],
  ['一篇较长的正文', 'https://a.example/report', 320, 320],
  [undefined, 'https://a.example/report', undefined, 700],
])('text "%s" with an address', async (content, url, given, expected) => {
  await show(<ArticleWebView content={content} url={url} height={given} />);
  await expect.poll(height).toBe(expected);
  expect(frame().hasAttribute('srcdoc')).toBe((content?.length ?? 0) > 5);
});
