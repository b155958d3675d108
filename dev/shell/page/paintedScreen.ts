/*
 * Builds a stream from a canvas that a timer repaints, with oscillators for sound if that was
 * granted. The tracks decide how long it lives: the timer runs while one of them is live, then
 * stops itself and frees the picture and the audio context. When the host ends the capture, the
 * tracks are stopped, and the next tick does that clearing up.
 */
import type { GrantedCapture } from "../api/session";
import type { PageServices } from "./services";

/**
 * What a page gets to capture where there is no display: the source's picture, with a clock that runs
 * and a pointer that wanders, and a soft chord for its sound.
 */
export async function paintedScreen(
  { sourceId, picture, sound }: GrantedCapture,
  watchCaptures: (listener: PageServices["endCapture"]) => void,
): Promise<MediaStream> {
  const FRAME_MS = 100;
  const [width, height] = [1280, 720];
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  const pen = canvas.getContext("2d") as CanvasRenderingContext2D;

  async function load(src: string): Promise<ImageBitmap> {
    const image = Object.assign(new Image(width, height), { src });
    await image.decode();
    // Scaled once here, so that each repaint is a plain copy.
    return createImageBitmap(image, { resizeWidth: width, resizeHeight: height });
  }
  const scene = picture ? await load(picture) : null;

  function paint(): void {
    const now = performance.now() / 4000;
    pen.fillStyle = "#2b2a33";
    pen.fillRect(0, 0, width, height);
    if (scene) pen.drawImage(scene, 0, 0);

    pen.fillStyle = "#0009";
    pen.beginPath();
    pen.roundRect(width - 96, 4, 88, 24, 12);
    pen.fill();
    pen.fillStyle = "#fff";
    pen.font = "15px sans-serif";
    pen.textAlign = "center";
    pen.fillText(new Date().toLocaleTimeString("en-GB"), width - 52, 21);

    // The centre is 640, 396. The pointer swings 154 pixels sideways in about 25 seconds and 101
    // up and down in about 19, so it doesn't retrace one simple loop.
    const [x, y] = [
      width * (0.5 + 0.12 * Math.sin(now)),
      height * (0.55 + 0.14 * Math.cos(now * 1.3)),
    ];
    const pointer = new Path2D("M0 0v19l5-4.5 3.2 7 3-1.4-3.2-6.8h6.5z");
    pen.setTransform(1, 0, 0, 1, x, y);
    pen.fill(pointer);
    pen.strokeStyle = "#222";
    pen.stroke(pointer);
    pen.resetTransform();
  }

  function play(): { context: AudioContext; stream: MediaStream } {
    const context = new AudioContext();
    const output = context.createMediaStreamDestination();
    const volume = new GainNode(context, { gain: 0.05 });
    volume.connect(output);
    for (const frequency of [220, 277.2, 329.6]) {
      const tone = new OscillatorNode(context, { frequency });
      tone.connect(volume);
      tone.start();
    }
    return { context, stream: output.stream };
  }

  // Painted before the capture starts, so that the canvas already holds a picture.
  paint();
  const stream = canvas.captureStream();
  const music = sound ? play() : null;
  for (const track of music?.stream.getTracks() ?? []) stream.addTrack(track);

  const [video] = stream.getVideoTracks();
  const settings = video?.getSettings();
  const displaySurface = sourceId.startsWith("screen:") ? "monitor" : "window";
  // The settings are read once, above; a canvas track has no `displaySurface` of its own, so it is
  // added to each answer.
  Object.assign(video ?? {}, { getSettings: () => ({ ...settings, displaySurface }) });

  const tracks = stream.getTracks();
  const painting = setInterval(() => {
    // One live track is enough: a page that stops only the video keeps its sound.
    if (tracks.some(({ readyState }) => readyState === "live")) return paint();
    clearInterval(painting);
    scene?.close();
    music?.context.close();
  }, FRAME_MS);

  watchCaptures((ended) => {
    if (ended !== sourceId) return;
    for (const track of tracks) {
      // A track that the page stopped itself gets no event now.
      if (track.readyState === "ended") continue;
      track.stop();
      // `stop` is the page's own way, so it tells nobody.
      track.dispatchEvent(new Event("ended"));
    }
  });
  return stream;
}
