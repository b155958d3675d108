const SAMPLES = 512;
/** As bytes, samples lie around this. */
const SILENCE = 128;
/** Half of what there is: nobody has to shout to fill the bar. */
const LOUD = 64;
const STEPS = 50;

/** How loud the loudest sample is, from 0 to 1. */
export function peakOf(samples: Uint8Array): number {
  const peak = samples.reduce((most, each) => Math.max(most, Math.abs(each - SILENCE)), 0);
  return Math.round(Math.min(1, peak / LOUD) * STEPS) / STEPS;
}

/** Tells each change of the level, and gives back its end. Nothing is played. */
export function followLevel(stream: MediaStream, onLevel: (level: number) => void): () => void {
  const graph = new AudioContext();
  const analyser = new AnalyserNode(graph, { fftSize: SAMPLES });
  graph.createMediaStreamSource(stream).connect(analyser);
  const samples = new Uint8Array(SAMPLES);
  let last = 0;
  let frame = requestAnimationFrame(listen);

  function listen(): void {
    frame = requestAnimationFrame(listen);
    analyser.getByteTimeDomainData(samples);
    const level = peakOf(samples);
    if (level !== last) onLevel(level);
    last = level;
  }
  return () => {
    cancelAnimationFrame(frame);
    void graph.close();
  };
}
