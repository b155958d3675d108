/*
 * Renders the row's menu and the header's bell against a fake host and checks which entries they
 * show and which requests they send. Each test goes through one helper that signs in, has the host
 * answer with a constellation, loads it and only then renders, since the pieces read the loaded
 * detail. Entries are compared as plain text, with a tick in front of the checked one.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { loadConstellation } from "../../basics/details";
import { HereContext } from "../../basics/here";
import { constellationSlots } from "../../basics/slots";
import { NebulaMenu } from "./NebulaMenu";
import { NotifyButton } from "./NotifyButton";

/**
 * The ids of the default records; `open` builds its own from the same makers, so they match as
 * long as `changes` leaves the id alone.
 */
const { id: constellationId } = aConstellation();
const { id: nebulaId } = aNebula();
/**
 * It does nothing, so the menu stays drawn after a choice and a test can click several entries in
 * a row.
 */
const onClose = vi.fn();

const MENU = <NebulaMenu nebulaId={nebulaId} at={{ x: 0, y: 0 }} onClose={onClose} />;

/**
 * `changes` go to the only nebula. The session is returned so that a test can end it.
 */
async function open(piece: typeof MENU, changes: Partial<Nebula> = {}) {
  const session = signIn();
  const constellation = aConstellation({ nebulas: [aNebula(changes)] });
  // Set for all tests, so that a nebula without a level of its own has a known one to follow.
  constellation.me.notify = "mentions";
  host.answers("constellations.request", ok({ constellation }));
  await loadConstellation(constellationId);
  const [actions, opened] = [{} as never, constellation];
  render(
    <HereContext value={{ me: aUser(), actions, constellationId, opened }}>{piece}</HereContext>,
  );
  return session;
}

/**
 * Legends and buttons come in document order, which checks the grouping as well as the entries.
 */
const entries = () =>
  [...screen.getByRole("menu").querySelectorAll("legend, button")].map(
    (entry) => `${entry.matches("[aria-checked=true]") ? "✓ " : ""}${entry.textContent?.trim()}`,
  );
const choose = (name: string) => settle(() => fireEvent.click(screen.getByText(name)));

const FOREVER = "2100-01-01T00:00:00.000Z";
const LENGTHS = ["For 1 hour", "For 8 hours", "For 24 hours", "Until I turn it back on"];
const LEVELS = ["All messages", "Only @mentions", "Nothing"];
const SAME = "Same as Pond Watch (only @mentions)";

test.each<[string, Partial<Nebula>, string[]]>([
  [
    "a text nebula with a mention",
    { mentionCount: 1 },
    [
      "Mark as read",
      "Pin to Nimbro dock",
      "Mute",
      ...LENGTHS,
      "Notify me about",
      ...LEVELS,
      `✓ ${SAME}`,
    ],
  ],
  [
    "a muted voice nebula with a level of its own",
    { kind: "voice", mutedUntil: FOREVER, notify: "all" },
    [
      "Pin to Nimbro dock",
      "Muted until you turn it back on",
      "Unmute",
      "Notify me about",
      `✓ ${LEVELS[0]}`,
      ...LEVELS.slice(1),
      SAME,
    ],
  ],
])("the menu of %s", async (_, changes, expected) => {
  await open(MENU, changes);
  expect(entries()).toEqual(expected);
});

// The nebula has no level of its own here, so the tick is on the constellation's entry and the
// label has the constellation's level.
test("the bell in the header names the level that holds, and changes it", async () => {
  await open(<NotifyButton nebulaId={nebulaId} />);
  await press("Notifications: Only @mentions");
  expect(entries()).toEqual([
    "Notify me about",
    "✓ Use Pond Watch’s setting (Only @mentions)",
    ...LEVELS,
    "Mute for",
    "1 hour",
    "8 hours",
    "24 hours",
    "until I turn it on",
  ]);
  await choose("24 hours");
  // The label "24 hours" has to arrive as the duration "24h", with the id of the conversation and
  // not of the nebula.
  expect(host.calls("conversations.mute")).toEqual([[aNebula().conversationId, "24h"]]);
});

test("the settings of the constellation take the menu's place, once there are any", async () => {
  // The slots are one shared object. The reset is registered before the slot is filled, so it
  // happens even if the test fails, and later menus have no settings entry.
  onTestFinished(() => {
    constellationSlots.NotifySettings = undefined;
  });
  constellationSlots.NotifySettings = () => <p>All of them</p>;
  await open(MENU);
  await choose("Notification settings for Pond Watch…");
  expect([screen.queryByRole("menu"), screen.queryByText("All of them")]).toEqual([
    null,
    expect.anything(),
  ]);
});

test("of two quick changes the later stays, and none is made for the next person", async () => {
  const { end } = await open(MENU);
  const lists = { constellations: [], pins: [], news: [] };
  const done = ok({ constellation: aConstellation(), ...lists });
  // Loading uses the same host call, so only the bodies of PUT requests are kept.
  const sent = () =>
    host
      .calls("constellations.request")
      .flatMap(([method, , body]) => (method === "PUT" ? body : []));
  const answerFirst = host.holds("constellations.request");
  // Three choices are made while the first request is held, and only "all" has gone out.
  for (const level of LEVELS) await choose(level);
  expect(sent()).toEqual([{ level: "all" }]);
  // The next hold must be in place before the first answer, because that answer releases the
  // second request.
  const answerSecond = host.holds("constellations.request");
  await answerFirst(done);
  expect(sent()).toEqual([{ level: "all" }, { level: "mentions" }]);
  // "Nothing" is still waiting when the session ends. Answering the second request under the new
  // session must not send it, so the count stays at two.
  end();
  signIn();
  await answerSecond(done);
  expect(sent()).toHaveLength(2);
});
