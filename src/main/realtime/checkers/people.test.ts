import { type Change, cut, kept, testEvent } from "../../../../tests/host/events";
import { aUser } from "../../../../tests/records";

const { id } = aUser();

for (const subject of ["friends", "account", "social", "connections", "games"]) {
  testEvent(`${subject}:changed`, { needs: {} });
}
testEvent("profile:changed", { needs: { userId: "u" } });
testEvent("hang:ping", { needs: { userId: "u", until: "nine" } });

for (const name of ["friend:online", "friend:joined", "friend:linked"]) {
  const defaults = { username: "", displayName: "", avatarVersion: null };
  testEvent(name, { within: ["user"], needs: { id }, defaults }, [
    [{ id: "u" }, null],
    cut("username", 40),
    cut("displayName", 64),
    cut("avatarVersion", 64),
  ]);
}

testEvent(
  "presence",
  {
    needs: { userId: "u", status: "dnd" },
    defaults: { statusText: null, lastSeenAt: null, activity: null, mobile: false },
  },
  [
    kept({ statusText: "x".repeat(999), lastSeenAt: "noon", mobile: true }),
    kept({ activity: { name: "x".repeat(64), since: "" } }),
    [{ activity: { name: "x".repeat(65), since: "" }, mobile: 1 }, {}],
    [{ status: "invisible" }, null],
  ],
);

const FRIEND = { userId: "u", source: "twitch" };
const stream = (source: string, url: string) => ({
  userId: "u",
  source,
  url,
  title: "",
  game: null,
  startedAt: "",
});

testEvent(
  "friend:live",
  { needs: FRIEND, defaults: { live: null, alert: false, showLive: true, headerVersion: null } },
  [
    kept({ live: stream("twitch", "https://www.twitch.tv/mira_1"), alert: true }),
    kept({ source: "kick", live: stream("kick", "https://kick.com/mira-1") }),
    kept({ showLive: false, headerVersion: "v-1" }),
    [{ headerVersion: "../1" }, {}],
    ...[
      "https://www.twitch.tv/Mira",
      "https://www.twitch.tv/mira/",
      "https://www.twitch.tv/mira?x",
      "https://www.twitch.tv.evil.test/mira",
      "http://www.twitch.tv/mira",
      "https://kick.com/mira",
    ].map((url): Change => [{ live: { url }, alert: true }, {}]),
  ],
);
