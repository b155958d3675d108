import { beforeEach, expect, onTestFinished, test } from "vitest";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { signIn } from "../../../../tests/pages/signIn";
import { useCards } from "./lists";
import {
  closeMiniChat,
  expandMiniChat,
  followCards,
  isDockUp,
  minimizeMiniChat,
  openMiniChat,
  togglePanel,
  useMiniChats,
} from "./miniChats";

const open = (nebulaId: string, constellationId = "pond", keepsPanel = false) =>
  openMiniChat({ constellationId, nebulaId }, null, keepsPanel);

/** The open ones in their order, the one that is shown, and the panel. */
function standing(): string {
  const { open, expandedId, panel } = useMiniChats.getState();
  return `${open.map(({ nebulaId }) => nebulaId).join("")} ${expandedId} ${panel}`;
}

beforeEach(() => signIn());

const list = () => togglePanel("pond");
const openAll = (ids: string) => [...ids].map((id) => () => open(id));

test.each<[string, string, (() => void)[]]>([
  ["a fourth takes the place of the first", "bcd d null", openAll("abcd")],
  ["one that opens again is the newest", "cdb b null", openAll("abcdb")],
  ["one from the list stands beside it", "a a pond", [list, () => open("a", "pond", true)]],
  ["without room it takes the list's place", "a a null", [list, () => open("a")]],
  ["both go with the item", "a null null", [list, () => open("a", "pond", true), list]],
  ["a panel folds it", "a null inbox", [() => open("a"), () => togglePanel("inbox")]],
  [
    "a pill takes a panel's place",
    "ab a null",
    [...openAll("ab"), list, () => expandMiniChat("a")],
  ],
  ["a closed pill leaves the other", "b b null", [...openAll("ab"), () => closeMiniChat("a")]],
])("%s", (_, expected, steps) => {
  for (const step of steps) step();
  expect(standing()).toBe(expected);
});

test("what belongs to a constellation goes with it", () => {
  const [pond, rye] = [aConstellationCard({ id: "pond" }), aConstellationCard({ id: "rye" })];
  useCards.setState([pond, rye], true);
  onTestFinished(followCards());
  open("a", "pond");
  open("b", "rye");
  togglePanel("pond");
  useCards.setState([rye], true);
  expect(standing()).toBe("b null null");
});

test("the dock stays up for what is open", () => {
  open("a");
  useMiniChats.setState({ isRaised: false });
  const whileShown = isDockUp(useMiniChats.getState());
  minimizeMiniChat();
  expect([whileShown, isDockUp(useMiniChats.getState())]).toEqual([true, false]);
});
