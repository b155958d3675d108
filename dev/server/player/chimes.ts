/** The sound of the video: a soft note for each second, so that one hears who is in step. */
export function createChimes() {
  const notes = [392, 440, 523.25, 587.33, 659.25];
  let context: AudioContext | undefined;
  let last = 0;

  return {
    /** `level` goes from 0 to 1. An output that runs costs something, so it rests without sound. */
    follow(second: number, level: number): void {
      if (level === 0) return void (context?.state === "running" && context.suspend());
      context ??= new AudioContext();
      if (context.state === "suspended") void context.resume();
      if (Math.floor(second) === last || context.state !== "running") return;
      last = Math.floor(second);
      const tone = new OscillatorNode(context, { frequency: notes[(last * 3) % notes.length] });
      const gain = new GainNode(context, { gain: level * 0.05 });
      gain.gain.setTargetAtTime(0, context.currentTime, 0.2);
      tone.connect(gain).connect(context.destination);
      tone.start();
      tone.stop(context.currentTime + 1);
    },
  };
}
