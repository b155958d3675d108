// `npm run sounds`: writes resources/sounds anew. The same notes always give the same bytes.
import { mkdirSync, writeFileSync } from "node:fs";
import { createOggEncoder } from "wasm-media-encoders";
import { SESSION_SOUNDS } from "./session";
import { RATE, render, type Samples } from "./synth";

const PEAK = 0.35;
const folder = new URL("../../resources/sounds/", import.meta.url);
const encoder = await createOggEncoder();

function encode(samples: Samples): Buffer {
  encoder.configure({ sampleRate: RATE, channels: 1, vbrQuality: 4, oggSerialNo: 1 });
  // Each answer lies in the encoder's own memory until the next call: copy it first.
  return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
}

mkdirSync(folder, { recursive: true });
for (const [name, notes] of Object.entries(SESSION_SOUNDS)) {
  writeFileSync(new URL(`${name}.ogg`, folder), encode(render(notes, PEAK)));
}
