// Plays the tool that taps the sound of macOS: a quiet tone, whichever processes it is to hear.
const RATE = 48_000;
const PITCH = 440;
const EVERY_MS = 20;

const report = (message_type, data) => console.error(JSON.stringify({ message_type, data }));
report("metadata", { sample_rate: RATE, channels_per_frame: 1, bits_per_channel: 16 });
report("stream_start", {});

const started = performance.now();
let written = 0;

setInterval(() => {
  const due = Math.floor(((performance.now() - started) / 1000) * RATE);
  const samples = Int16Array.from({ length: due - written }, (_, index) =>
    Math.round(Math.sin(((written + index) / RATE) * PITCH * 2 * Math.PI) * 4000),
  );
  written = due;
  process.stdout.write(new Uint8Array(samples.buffer));
}, EVERY_MS);

// Whoever listened has gone.
process.stdout.once("error", () => process.exit());
