import type { PlayerCommand } from "../../../pages/calls/watch/player/messages";
import type { createChimes } from "./chimes";
import type { createPicture } from "./picture";
import type { createVideo } from "./video";

type LoadCommand = PlayerCommand & { cmd: "load" };

interface Parts {
  createVideo: typeof createVideo;
  createPicture: typeof createPicture;
  createChimes: typeof createChimes;
}

declare global {
  interface Window {
    /** In a view of its own, the page answers by this. */
    nimbroHost?: { post(message: unknown): void };
    /** In such a view, commands come by this. */
    nimbroWatch?: (message: unknown) => void;
    /** For tests to look at, and to slow down. */
    video?: ReturnType<typeof createVideo>;
  }
}

/** Hears the commands of the page that embeds this one, and reports to it. */
export function playerPage({ createVideo, createPicture, createChimes }: Parts): void {
  const FRAME_MS = 80;
  const REPORT_MS = 240;
  const find = <Name extends keyof HTMLElementTagNameMap>(name: Name) =>
    document.querySelector(name) as HTMLElementTagNameMap[Name];
  const draw = createPicture(find("canvas"));
  const chimes = createChimes();
  let [volume, isMuted] = [100, false];
  let knownLength = 0;
  let loads = 0;
  let reports = 0;
  let reportedAt = 0;

  function post(ev: string, fields = {}): void {
    const message = { nimbro: "watch", ev, ...fields };
    if (window.nimbroHost) window.nimbroHost.post(message);
    else parent.postMessage(message, "*");
  }

  function report(): void {
    const { video } = window;
    if (!video) return;
    reportedAt = performance.now();
    reports += 1;
    const state = video.state();
    const mode = window.nimbroHost ? "view" : "frame";
    post("state", {
      state,
      time: video.time(),
      duration: knownLength,
      muted: isMuted,
      title: video.title,
      diag: { site: video.site, mode, from: state, ago: 0, count: reports },
    });
  }

  function show(): void {
    const { video } = window;
    if (!video) return;
    const [state, second] = [video.state(), video.time()];
    const whole = Math.floor(second);
    document.body.dataset.state = state;
    find("time").textContent = `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, "0")}`;
    draw(second);
    chimes.follow(second, state === "playing" && !isMuted ? volume / 100 : 0);
  }

  function changed(): void {
    show();
    report();
  }

  async function load({ site, videoId, start, play }: LoadCommand): Promise<void> {
    loads += 1;
    const own = loads;
    window.video?.end();
    window.video = undefined;
    chimes.follow(0, 0);
    const answer = await fetch(`/watch/player/${site}/${encodeURIComponent(videoId)}`);
    const facts = await answer.json();
    if (own !== loads) return;
    find("h1").textContent = facts.title;
    find("p").textContent = facts.channel;
    if (facts.error !== null) return post("error", { code: facts.error });
    if (facts.silent) return;
    knownLength = facts.live || facts.limited ? 0 : facts.durationSec;
    window.video = createVideo(facts, start, changed);
    post("ready", { limited: facts.limited });
    changed();
    if (play) window.video.play();
  }

  function take(message: unknown): void {
    const { nimbro, ...command } = Object(message) as PlayerCommand & { nimbro?: string };
    if (nimbro !== "watch") return;
    switch (command.cmd) {
      case "load":
        load(command);
        break;
      case "play":
        window.video?.play();
        break;
      case "pause":
        window.video?.pause();
        break;
      case "seek":
        window.video?.seek(command.to);
        break;
      case "volume":
        volume = command.volume ?? volume;
        isMuted = command.muted ?? isMuted;
        changed();
        break;
      case "duration":
        knownLength = command.duration;
    }
  }

  setInterval(() => {
    if (window.video?.state() !== "playing") return;
    show();
    if (performance.now() - reportedAt >= REPORT_MS) report();
  }, FRAME_MS);
  window.nimbroWatch = take;
  window.addEventListener("message", ({ source, data }) => source === parent && take(data));
  window.addEventListener("click", () => window.video?.tap());
  draw(0);
  post("loaded");
}
