/** Elements of an article that count its likes and readers. */
const setNumbers = `function setNumbers(message) {
  if (!message || message.command !== 'changeNewsNum') return;
  var data = message.data || {};
  ['praiseNum', 'scanNum'].forEach(function (id) {
    var element = document.getElementById(id);
    if (element) element.textContent = data[id];
  });
}`;

/** The title carries the height, and a new hash makes each report a change of the address. */
const iosHeight = `
var wrapper = document.createElement('div');
wrapper.id = 'height-wrapper';
while (document.body.firstChild) wrapper.appendChild(document.body.firstChild);
document.body.appendChild(wrapper);
var reports = 0;
function report(height) {
  document.title = height;
  location.hash = ++reports;
}
function reportWrapper() { report(wrapper.offsetHeight); }
new ResizeObserver(reportWrapper).observe(wrapper);
window.addEventListener('load', function () {
  reports = 0;
  report(document.body.offsetHeight);
  reportWrapper();
  setTimeout(reportWrapper, 1000);
});
${setNumbers}
window.addEventListener('message', function (event) {
  try { setNumbers(JSON.parse(event.data)); } catch (error) {}
});`;

const androidHeight = `
var sentHeight = 0;
function sendHeight() {
  if (document.body.offsetHeight === sentHeight) return;
  sentHeight = document.body.offsetHeight;
  webViewBridge.send(sentHeight);
}
new ResizeObserver(sendHeight).observe(document.body);`;

/** Runs in the article's page on Android. */
export const hearNumbers = `${setNumbers}
webViewBridge.onMessage = setNumbers;`;

const linksAndPictures = (send: string) => `
document.querySelectorAll('a, area').forEach(function (link) {
  link.removeAttribute('href');
  // Of a drawing's links.
  link.removeAttribute('xlink:href');
});
var pictures = Array.prototype.slice.call(document.images);
var addresses = pictures.map(function (picture) { return picture.src; });
pictures.forEach(function (picture, at) {
  picture.addEventListener('click', function () {
    ${send}(JSON.stringify({ imagesInfo: [at].concat(addresses) }));
  });
});`;

const scripts = {
  ios: iosHeight + linksAndPictures('window.postMessage'),
  android: androidHeight + linksAndPictures('webViewBridge.send'),
};

/** The document around an article's text: it reports its height, so that the screen around it scrolls alone. */
export const articlePage = (content: string, platform: 'android' | 'ios') => `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0, user-scalable=no">
<meta name="text-scale" content="scale">
<style>
body { overflow: hidden; margin: 0 16px; font: calc(16px * var(--textScale, 1))/1.75 system-ui, sans-serif; color: #333; overflow-wrap: anywhere; }
#height-wrapper { position: absolute; top: 0; left: 0; right: 0; padding: 0 16px; }
img { display: block; width: 100%; height: auto; margin: 0 auto; background: #f4f6f8; }
/* Room for what is still to come: the text around it stays where it is read. */
img:not([width][height]) { aspect-ratio: auto 3 / 2; }
table { max-width: 100%; }
* { -webkit-user-select: none; user-select: none; }
</style>
</head>
<body>
<div style="padding-top: 10px">${content}</div>
<script>${scripts[platform]}</script>
</body>
</html>`;
