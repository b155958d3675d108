import { cleanup, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { CfxCard } from "./CfxCard";
import { cfxJoinCodeIn } from "./joinLinks";

test.each([
  ["cfx.re/join/ab12", "ab12"],
  ["come (HTTPS://CFX.RE/join/AB12cd).", "ab12cd"],
  ["cfx.re/join/abc or <http://cfx.re/join/second>", "second"],
  ["xcfx.re/join/ab12", null],
  ["cfxxre/join/ab12", null],
  ["cfx.re/join/abcdef1234567", null],
])("the join code in %j is %j", (text, code) => expect(cfxJoinCodeIn(text)).toBe(code));

const online = (more: object) => ok({ lookup: true, found: true, name: "Harbor", ...more });

test.each([
  [
    "full",
    online({ game: "redm", players: 0, maxPlayers: 32 }),
    "RRedM serverHarbor0 / 32 playingJoin",
    "redm://connect/cfx.re/join/full",
  ],
  [
    "oddgame",
    online({ game: "file" }),
    "FFiveM serverHarborOpens in FiveM or RedMJoin",
    "https://cfx.re/join/oddgame",
  ],
  [
    "offline",
    ok({ lookup: true, found: false }),
    "Cfx.re serverThis server isn't online right now.",
    undefined,
  ],
  [
    "failed",
    NOT_REACHED,
    "CfxFiveM / RedM servercfx.re/join/failedOpens in FiveM or RedMOpen",
    "https://cfx.re/join/failed",
  ],
])("the card %j, which is drawn again without asking", async (code, answer, text, address) => {
  host.answers("constellations.request", answer);
  await settle(() => render(<CfxCard code={code} />));
  cleanup();
  host.reset();

  const { container } = render(<CfxCard code={code} />);
  expect([container.textContent, screen.queryByRole("link")?.getAttribute("href")]).toEqual([
    text,
    address,
  ]);
  expect(host.calls("constellations.request")).toEqual([]);
});
