/*
 * Draws the map in each of its themes, and one map with tokens in many different states. The theme
 * scenes are generated from MAP_THEMES and change the demo table's scene, so a new theme gets its
 * scene without an edit here. The token scene makes a campaign of its own instead, filled by
 * tokensOfAllKinds.
 */
import type { TokenBar } from "../../../bridge/records/tabletop/Token";
import { paint } from "../../../dev/server/media/paint";
import type { NewToken } from "../../../dev/server/world/tabletop/tokens";
import { MAP_THEMES } from "../../../pages/tabletop/rules/map";
import { openCampaign, openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const bar = (value: number, max: number, color = "#57c27a"): TokenBar => ({
  value,
  max,
  color,
  show: "all",
});
const CHARGES = bar(3, 5, "#6f9cff");

/** One in each state that a token can be in by itself. */
function tokensOfAllKinds({ server, me }: Props): NewToken[] {
  // Positions are left out of the type because they are worked out from the order below. A kind
  // added in the middle moves all those after it.
  const kinds: Omit<NewToken, "x" | "y">[] = [
    { name: "Bramble", controlledBy: [me.id], bars: [bar(31, 40), CHARGES, null] },
    { name: "Pip", controlledBy: [me.id], bars: [bar(18, 40), null, null] },
    { name: "Ash", controlledBy: [me.id], aura: { radiusFt: 10, color: "#b57cff" } },
    { name: "Goblin", bars: [bar(3, 12), null, null] },
    { name: "Wolf", conditions: ["poisoned", "prone"], conditionTimers: { poisoned: 2 } },
    { name: "Bat", elevation: 30 },
    { name: "Mole", elevation: -15 },
    { name: "Ghoul", layer: "gm", bars: [bar(22, 22), null, null] },
    { name: "Rat", conditions: ["defeated"], bars: [bar(0, 4), null, null] },
    { name: "Guard", locked: true },
    { name: "Stranger", showName: false },
    { name: "Moth", imageFileId: server.keepFile(paint("moth")).id },
    { name: "Rug", layer: "map", w: 2, h: 1 },
    { name: "Dragon", w: 3, h: 3, bars: [bar(180, 200), CHARGES, CHARGES] },
    { name: "" },
  ];
  // Lays the tokens out in rows of six. The eighth, at index 7, lands in column 1 of row 1: x is
  // 140 + 210 = 350 and y is 140 + 280 = 420.
  return kinds.map((kind, at) => ({
    x: 140 + (at % 6) * 210,
    y: 140 + Math.floor(at / 6) * 280,
    ...kind,
  }));
}

/**
 * The return type keeps each pair a tuple of name and scene; otherwise it would be inferred as an
 * array of mixed values.
 */
const ofThemes = MAP_THEMES.map((theme): [string, Scenes[string]] => [
  `table-theme-${theme}`,
  async (props) => {
    await openTable(props, "gm", ({ scene }) => {
      if (scene) Object.assign(scene, { theme, fog: { enabled: false, revealed: [] } });
    });
  },
]);

export const scenes: Scenes = {
  ...Object.fromEntries(ofThemes),
  async "table-tokens"(props) {
    const { server, me } = props;
    const suki = server.addPerson({ username: "suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    const tokens = tokensOfAllKinds(props);
    await openCampaign(props, server.makeCampaign(me, chat, { scene: { theme: "sand" }, tokens }));
  },
};
