// The constellations that I may not come back to.
import { keptCopy } from "../../../../foundation/answers/keptCopy";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";

export const myBans = keptCopy({
  name: "my bans",
  /** With the time: what may be done by then stays so until the next load. */
  async ask() {
    const answer = await nightWatchApi.myBans();
    return answer.ok ? { ...answer, data: { ...answer.data, now: Date.now() } } : answer;
  },
  concerns: (event) =>
    event.type === "constellation:appeal" ||
    (event.type === "constellation:removed" && event.reason === "banned"),
});
