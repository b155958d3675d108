// `npm run sounds`: writes resources/sounds anew, unless a sound falls short.
// The same scores always give the same bytes.
import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { createOggEncoder } from "wasm-media-encoders";
import { SOUNDS } from "./families/all";
import { faultsOf } from "./measure";
import { render } from "./render";
import { RATE, type Samples } from "./samples";

const folder = new URL("../../resources/sounds/", import.meta.url);
const encoder = await createOggEncoder();

function encode(samples: Samples): Buffer {
  encoder.configure({ sampleRate: RATE, channels: 1, vbrQuality: 4, oggSerialNo: 1 });
  // Each answer lies in the encoder's own memory until the next call: copy it first.
  return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
}

/** A browser gets the length wrong when all of the sound lies on the page after the two of headers. */
const keepsItsLength = (bytes: Buffer) => bytes.toString("latin1").split("OggS").length - 1 > 3;

const made = SOUNDS.map(({ name, score, family }) => {
  const samples = render(score, family.loudness);
  const bytes = encode(samples);
  const faults = faultsOf(samples, family, score.loop);
  if (score.loop && !keepsItsLength(bytes)) faults.push("too few notes to decode to its length");
  return { name, bytes, faults };
});

const faults = made.flatMap(({ name, faults }) => faults.map((fault) => `${name}: ${fault}`));
if (faults.length > 0) {
  console.error([...faults, "Nothing was written."].join("\n"));
  process.exit(1);
}

rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const { name, bytes } of made) writeFileSync(new URL(`${name}.ogg`, folder), bytes);

const size = made.reduce((sum, { bytes }) => sum + bytes.length, 0);
console.log(`${made.length} sounds, ${Math.round(size / 1000)} KB`);
