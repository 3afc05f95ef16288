let running: Promise<MediaRecorder> | undefined;
let latest: Blob | undefined;

async function begin(kilobits: number) {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const recording = new MediaRecorder(stream, { audioBitsPerSecond: kilobits * 1000 });
  recording.ondataavailable = ({ data }) => {
    latest = data;
  };
  recording.onstop = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  recording.start();
  return recording;
}

/** Records voice memos, of which it keeps the latest. */
export const recorder = {
  /** With so many kilobits for a second. */
  async start(kilobits: number) {
    running = begin(kilobits);
    await running;
  },

  async stop() {
    const recording = running;
    running = undefined;
    (await recording)?.stop();
  },

  async play() {
    if (!latest) return;
    const address = URL.createObjectURL(latest);
    const sound = new Audio(address);
    sound.onended = () => URL.revokeObjectURL(address);
    await sound.play();
  },
};
