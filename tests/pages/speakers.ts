// The speakers of a page under test: they note what is played, by either way.
import { vi } from "vitest";

/**
 * The last run of word characters and hyphens before ".ogg": "/sounds/login-duskwing.ogg" gives
 * "login-duskwing", and an address without such a file gives undefined.
 */
const nameOf = (file: string) => /([\w-]+)\.ogg/.exec(file)?.[1];

/** Every decoded file is this many seconds long. */
const DECODED_SECONDS = 2.2;

/**
 * Call it before the code under test plays anything, since it swaps methods of the media element
 * and four globals. The lists it returns go on filling afterwards.
 */
export function plugInSpeakers() {
  /** As "name at gain", and for a loop with "every" and its seconds. */
  const heard: string[] = [];
  const stopped: unknown[] = [];
  const elements: HTMLMediaElement[] = [];

  const play = vi.spyOn(HTMLMediaElement.prototype, "play");
  play.mockImplementation(async function (this: HTMLMediaElement) {
    elements.push(this);
    heard.push(`${nameOf(this.src)} at ${this.volume}`);
  });
  vi.spyOn(HTMLMediaElement.prototype, "pause").mockImplementation(function (
    this: HTMLMediaElement,
  ) {
    stopped.push(nameOf(this.src));
  });

  // The name travels in place of the bytes: from here through decodeAudioData into the buffer,
  // where start() reads it.
  const fetch = vi.fn(async (file: string) => ({ arrayBuffer: async () => nameOf(file) }));
  const resume = vi.fn(async () => {});
  let awake = false;

  class AudioContext {
    constructor() {
      awake = true;
    }
    decodeAudioData = async (name: string) => ({ name, duration: DECODED_SECONDS });
    async resume() {
      // The spy comes first, so a test that makes it reject or hang keeps the context asleep.
      await resume();
      awake = true;
    }
    async suspend() {
      awake = false;
    }
  }

  class GainNode {
    gain;
    constructor(_graph: unknown, { gain }: { gain: number }) {
      // Fades change nothing here, so the gain that is noted is the one given at the start.
      this.gain = { value: gain, setTargetAtTime() {} };
    }
    connect() {}
  }

  class AudioBufferSourceNode {
    volume?: GainNode;
    onended?: () => void;
    constructor(
      _graph: unknown,
      readonly given: { buffer: { name: string }; loop: boolean; loopEnd: number },
    ) {}
    connect(volume: GainNode) {
      this.volume = volume;
      return volume;
    }
    start() {
      const { buffer, loop, loopEnd } = this.given;
      heard.push(`${buffer.name} at ${this.volume?.gain.value}${loop ? ` every ${loopEnd}` : ""}`);
    }
    stop() {
      stopped.push(this.given.buffer.name);
      // This is the one place that calls onended; a sound never runs out by itself.
      this.onended?.();
    }
  }

  const globals = { fetch, AudioContext, GainNode, AudioBufferSourceNode };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  return { heard, stopped, elements, play, fetch, resume, isAwake: () => awake };
}
