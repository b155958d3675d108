import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { mapInputs } from "../../../../tests/pages/mapInputs";
import { aHit, aScene, aToken } from "../../../../tests/tabletopRecords";
import { MapView } from "./MapView";
import type { MapViewInputs } from "./MapViewInputs";

const inputs = mapInputs();

const drawn = (selector: string) => [...document.querySelectorAll<SVGElement>(selector)];
const words = () => drawn("svg text, svg title").map((each) => each.textContent);

const points = [
  [0, 0],
  [70, 0],
  [70, 70],
];
const built = {
  floors: [
    { id: "hall", points, material: "wood" },
    { id: "vault", points, layer: "secret" },
  ],
  walls: [{ id: "door", points, door: { state: "locked" }, hidden: true }],
  objects: [{ id: "altar", kind: "of this game master's own", x: 0, y: 0, w: 70, h: 70 }],
  notes: [{ id: "plan", x: 0, y: 0, text: "The altar opens." }],
  terrain: [{ id: "moat", points, kind: "water" }],
  layers: [{ id: "secret", name: "Secret", hidden: true }],
};
const tokens = [
  aToken({ id: "ghoul", name: "Ghoul", layer: "gm", z: 1 }),
  aToken({ id: "ogre", name: "Ogre", z: 5 }),
  aToken({ id: "goblin", name: "Goblin", z: 2, showName: false, locked: true }),
  aToken({ id: "rug", name: "Rug", layer: "map", z: 9 }),
];

test.each<[string, Partial<MapViewInputs>, object]>([
  [
    "a game master",
    { isGm: true },
    {
      pieces: ["floors:hall", "floors:vault", "objects:altar", "walls:door"].concat([
        "notes:plan",
        "terrain:moat",
      ]),
      tokens: ["rug", "goblin", "ogre", "ghoul"],
      words: ["The altar opens.", "!", "Deep water: costs double", "G", "Goblin", "Locked"].concat([
        "O",
        "Ogre",
        "G",
        "Ghoul",
        "Hidden",
      ]),
    },
  ],
  [
    "one who looks as players do, through fog that no word may pass",
    {
      isGm: true,
      asPlayer: true,
      scene: aScene({ built, fog: { enabled: true, revealed: [] } }),
    },
    {
      pieces: ["floors:hall", "objects:altar", "terrain:moat"],
      tokens: ["rug", "goblin", "ogre"],
      words: ["G", "O", "Ogre"],
    },
  ],
])("what %s sees, from the ground up", (_who, more, seen) => {
  render(<MapView {...inputs} scene={aScene({ built })} tokens={tokens} {...more} />);
  expect({
    pieces: drawn("[data-piece]").map((piece) => piece.dataset.piece),
    tokens: drawn("[data-token]").map((token) => token.dataset.token),
    words: words(),
  }).toEqual(seen);
});

test("a creature's reach shows no longer than the pointer is on the map", () => {
  const tokens = [aToken({ name: "Ogre" })];
  render(<MapView {...inputs} tokens={tokens} reachOf={() => 10} />);
  const ogre = screen.getByRole("button", { name: "Ogre" });
  const boxes = () => drawn("rect").length;
  const before = boxes();
  fireEvent.pointerMove(ogre);
  expect(boxes()).toBe(before + 1);
  fireEvent.pointerLeave(screen.getByRole("application").parentElement as HTMLElement);
  expect(boxes()).toBe(before);
});

test("somebody's move draws that token again, and no other", () => {
  let redrawn = new Set<string>();
  // Each drawing asks for it.
  const watched = (token: Token): Token =>
    Object.defineProperty(token, "aura", {
      get() {
        redrawn.add(token.id);
        return null;
      },
    });
  const [wolf, ogre] = [watched(aToken({ id: "wolf" })), watched(aToken({ id: "ogre" }))];
  const { rerender } = render(<MapView {...inputs} tokens={[wolf, ogre]} />);
  redrawn = new Set();
  const moved = watched(aToken({ id: "wolf", x: 140 }));
  rerender(<MapView {...inputs} tokens={[moved, ogre]} />);
  expect([...redrawn]).toEqual(["wolf"]);
});

test("an attack doesn't play again for those who come back to its scene", () => {
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  const hits = [{ id: 1, at: performance.now(), hit: aHit({ miss: true }) }];
  const here = { ...inputs, tokens: [aToken()], hits };
  const { rerender } = render(<MapView {...here} />);
  expect(words()).toContain("Miss");
  rerender(<MapView {...here} scene={aScene({ id: "cave" })} tokens={[]} />);
  rerender(<MapView {...here} />);
  expect(words()).not.toContain("Miss");
});

test("an attack that waits for its target leaves those aside that it doesn't reach", () => {
  const aim = {
    attackerId: "archer",
    name: "Shortbow",
    reach: { melee: 5, normal: 10, long: Infinity },
  };
  const row = ["archer", "near", "far"].map((id, at) => aToken({ id, x: at * 210 }));
  const others = [...row, aToken({ id: "rug", layer: "map", x: 980 })];
  const far = () => drawn("[data-far=true]").map((token) => token.dataset.token);
  const { rerender } = render(<MapView {...inputs} tokens={others} aim={aim} />);
  expect(far()).toEqual([]);
  const reach = { ...aim.reach, normal: 15, long: 15 };
  rerender(<MapView {...inputs} tokens={others} aim={{ ...aim, reach }} />);
  expect(far()).toEqual(["far"]);
  rerender(<MapView {...inputs} tokens={others.slice(1)} aim={{ ...aim, reach }} />);
  expect(far()).toEqual([]);
});

test.each<[Partial<Token>, string]>([
  [{ name: "" }, "Token"],
  [{ bars: [{ value: 0, max: 9, color: "", show: "all" }] }, "Goblin, 0 of 9 hit points"],
  [
    { bars: [{ value: null, max: null, color: "", show: "gm", state: "bloodied" }], layer: "gm" },
    "Goblin, bloodied, hidden from players",
  ],
])("a token like %j is called %s", (changes, name) => {
  render(<MapView {...inputs} tokens={[aToken(changes)]} />);
  expect(screen.getByRole("button", { name, pressed: false })).toBeTruthy();
});

test("badges tell of the first four conditions, and how long they last", () => {
  const conditions = ["prone", "poisoned", "blinded", "charmed", "stunned"];
  const conditionTimers = { prone: 1, poisoned: 2, blinded: 0 };
  const token = aToken({ showName: false, conditions, conditionTimers });
  render(<MapView {...inputs} tokens={[token]} />);
  expect(words()).toEqual([
    ...["G", "prone · 1 round left", "PR", "1", "poisoned · 2 rounds left", "PO", "2"],
    ...["blinded", "BL", "charmed", "CH"],
  ]);
});
