const cards = find('main');
const button = find('.music');

// Half-tones above C4, two a second.
const tune = [
  0, 7, 12, 16, 19, 16, 12, 7, 5, 9, 12, 17, 21, 17, 12, 9, -3, 4, 9, 12, 16, 12, 9, 4, -5, 2, 7, 11, 14, 11,
  7, 2,
];
let sound;
let timer;
let step = 0;

function playTone() {
  const tone = sound.createOscillator();
  const loudness = sound.createGain();
  tone.type = 'triangle';
  tone.frequency.value = 261.63 * 2 ** (tune[step % tune.length] / 12);
  step += 1;
  loudness.gain.setValueAtTime(0.12, sound.currentTime);
  loudness.gain.exponentialRampToValueAtTime(0.001, sound.currentTime + 1.4);
  tone.connect(loudness).connect(sound.destination);
  tone.start();
  tone.stop(sound.currentTime + 1.4);
}

function setMusic(isOn) {
  clearInterval(timer);
  button.classList.toggle('playing', isOn);
  button.title = isOn ? '关闭音乐' : '播放音乐';
  if (!isOn) return void sound?.suspend();
  sound ??= new AudioContext();
  sound.resume();
  timer = setInterval(playTone, 500);
}
button.onclick = () => setMusic(!button.classList.contains('playing'));

const askForSheet = () => window.postMessage('share');
find('.share').onclick = askForSheet;
find('.share').hidden = page.isShare;

document.addEventListener('message', ({ data }) => {
  if (data === 'shareWechat') askForSheet();
  if (data === 'onCloseAudio') setMusic(false);
});

cards.onscroll = () => {
  const isLast = cards.scrollTop + cards.clientHeight * 1.5 > cards.scrollHeight;
  find('.next').classList.toggle('hidden', isLast);
};
