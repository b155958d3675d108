/** Runs in the page: a short WebM of a changing colour. */
export async function recordVideo(): Promise<number[]> {
  const canvas = Object.assign(document.createElement("canvas"), { width: 64, height: 48 });
  const surface = canvas.getContext("2d");
  const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: "video/webm" });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => data.size > 0 && parts.push(data);
  recorder.start(50);
  // Draws until five non-empty parts have come, asked for every 50 ms; awaiting a frame lets their
  // events in.
  for (let hue = 0; surface && parts.length < 5; hue += 9) {
    surface.fillStyle = `hsl(${hue} 80% 50%)`;
    surface.fillRect(0, 0, canvas.width, canvas.height);
    await new Promise(requestAnimationFrame);
  }
  recorder.stop();
  // The last data event comes before "stop", so the blob is complete once this resolves; a blob
  // built sooner would lack the end.
  await new Promise((stopped) => recorder.addEventListener("stop", stopped));
  return [...new Uint8Array(await new Blob(parts).arrayBuffer())];
}
