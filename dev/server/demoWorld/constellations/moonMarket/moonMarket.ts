/*
 * Builds the constellation that the viewer owns, from founding to the last few minutes. The order
 * carries the weight: roles before members, both before the layout, and the layout before the
 * helpers, which find nebulas, roles and categories by name. Traders are told apart only by
 * position, and the slices for bans, automatic rules and night-time trouble are kept from
 * overlapping, so that nobody who was thrown out is needed elsewhere.
 */
import type { ForumSettings } from "../../../../../bridge/records/constellations/Forum";
import { paint } from "../../../media/paint";
import { DAY_MS, iso } from "../../../world/clock";
import type { Person } from "../../../world/people";
import type { People } from "../../people";
import type { Telling } from "../../storyteller";
import { askNewcomers } from "../askNewcomers";
import { idFor, layOut, voice } from "../layOut";
import { marketAlerts } from "./alerts";
import { marketAutomod } from "./automod";
import { marketBots } from "./bots";
import { marketBridge } from "./discord";
import { marketKeys } from "./keys";
import { marketNights } from "./nights";
import { QUESTIONS } from "./questions";
import { marketTools } from "./tools";
import { bringTrouble, drawEmoji } from "./trouble";
import { marketWatch } from "./watch";
import { marketWebhooks } from "./webhooks";

/**
 * The id is derived from the name, so a tag keeps it from one start to the next and loses it when
 * renamed.
 */
const tag = (name: string, color: string, staffOnly = false) => ({
  ...{ id: idFor("wanted", name), name, color, staffOnly },
});
const WANTED: ForumSettings = {
  guidelines: "Say what it is, which half is missing, and whether it hums.",
  requireTag: true,
  sort: "activity",
  tags: [tag("Lost", "red"), tag("Only half", "amber"), tag("Solved", "green", true)],
};

/** One of my own, which I have to run. */
export function moonMarket(telling: Telling, people: People, traders: Person[]) {
  const { server, me, minutesAgo, next } = telling;
  const { tess, ravi, priya, milo, noor, bram, yuki, hazel } = people;
  // The fixed id does the same for the market, and for its nebulas, whose ids are derived from it.
  const market = server.ago(150 * DAY_MS, () =>
    server.createConstellation(me, {
      id: idFor("Moon Market"),
      name: "Moon Market",
      color: "violet",
      accent: "lagoon",
      visibility: "approval",
      description: "We swap things that nobody needs, after dark.",
      type: "friends",
      tags: ["swaps", "odds and ends"],
      rules: ["No money, only things.", "What glows goes last."],
    }),
  );
  const stalls = paint("Where the stalls stand", { width: 880, height: 192 });
  server.ago(150 * DAY_MS, () => server.setBanner(me, market, stalls));
  const warden = server.addRole(market, {
    name: "Stall warden",
    kind: "moderator",
    color: "violet",
    permissions: [
      ...["deleteMessages", "timeoutKick", "ban", "muteVoice", "approveRequests", "invite"],
      "manageEmoji",
    ],
  });
  // Its id locks the lanterns nebula further down, so it must exist before the layout.
  const lender = server.addRole(market, {
    name: "Lantern lender",
    color: "lagoon",
    permissions: ["invite"],
  });
  server.addRole(market, { name: "Spoon collector", color: "green", selfAssign: true });
  server.addRole(market, { name: "Button person", color: "red", selfAssign: true });
  // Traders 0 to 4 lend lanterns and 5 to 13 collect spoons. Milo gets his membership here too,
  // and marketTools looks for him later.
  server.ago(120 * DAY_MS, () => {
    server.addMember(market, traders);
    server.addMember(market, [tess, ravi], "Stall warden");
    server.addMember(market, [priya, ...traders.slice(0, 5)], "Lantern lender");
    server.addMember(market, [milo, ...traders.slice(5, 14)], "Spoon collector");
  });
  // Without as const the visibility would widen to string and no longer fit the plan.
  const lanternsOnly = { visibility: "roles" as const, roleIds: [lender.id] };
  // The speakers include holders of both locking roles, so the closed nebulas have somebody to
  // talk: tess and ravi for the wardens, priya and traders 0 to 4 for the lanterns.
  const { speak, nebula } = layOut(
    telling,
    market,
    [tess, ravi, priya, ...traders.slice(0, 8)],
    [
      [null, [["market-square", ["Who has a left roller skate?", "Define left"]]]],
      [
        "Stalls",
        [
          ["spoons", ["This one has been to sea"], { topic: "Also ladles" }],
          ["buttons", ["Forty-one brown ones. They come as a family."]],
          ["wanted", [], { kind: "forum", forum: WANTED }],
          ["lanterns", ["Two are out. One came back brighter."], lanternsOnly],
          voice("Under the awning"),
        ],
      ],
      ["Behind the stalls", [["wardens-only", ["The spoon was bent before."]]], [warden.id]],
    ],
  );
  // After the layout, since the answers name roles and nebulas.
  server.ago(100 * DAY_MS, () => askNewcomers(telling, market, QUESTIONS));
  // Traders 20 to 22.
  bringTrouble(telling, market, { tess, troublemakers: traders.slice(20, 23) });
  drawEmoji(server, market, ravi);
  minutesAgo(190);
  // Three requests that are not answered here, so they wait for the owner. Bram's entry has no
  // second item, which leaves his note undefined.
  for (const [person, note] of [
    [noor, "I have one ladle and strong feelings about it."],
    [bram],
    [yuki, "Is this where the other sock went?"],
  ] as const)
    next(() => server.joinConstellation(person, market.id, note));
  const inTwelveDays = iso(Date.now() + 12 * DAY_MS);
  server.makeInviteLink(me, market, { code: "spoonful", uses: 31 });
  // Used 3 times of 10 and good for another twelve days; the link above has neither limit.
  server.makeInviteLink(tess, market, {
    ...{ code: "afterdark", uses: 3, maxUses: 10 },
    expiresAt: inTwelveDays,
  });
  marketWatch(telling, nebula, traders);
  minutesAgo(95);
  speak("market-square", "The fog is included in the price");
  // Counted from the end: of 34 traders these are 30 to 33, and the next line takes 26 to 28. With
  // a much shorter list they would run into the troublemakers or the speakers.
  marketNights(telling, people, market, nebula("buttons"), traders.slice(-4));
  marketAutomod(telling, market, nebula, hazel, traders.slice(-8, -5));
  // These share one signature, so another can simply be added to the list. They run after the
  // layout, as they search the market by name.
  for (const connect of [
    marketKeys,
    marketWebhooks,
    marketBots,
    marketTools,
    marketAlerts,
    marketBridge,
  ])
    connect(telling, market);
  return market;
}
