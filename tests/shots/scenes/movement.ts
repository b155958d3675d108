import { button } from "../../app/support/steps";
import { onMap, token } from "../../app/support/tabletop";
import { giveTurn } from "../../app/support/turns";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const HERO = "Oatis Crumb";

async function openOnMyTurn(props: Props) {
  const table = await openTable(props, "player", (campaign) => giveTurn(campaign, HERO));
  await token(props.page, HERO).waitFor();
  return table;
}

export const scenes: Scenes = {
  async "movement-turn"(props) {
    await openOnMyTurn(props);
  },
  async "movement-gm"(props) {
    await openTable(props, "gm", (campaign) => giveTurn(campaign, "Gulp"));
  },
  async "movement-too-far"(props) {
    await openOnMyTurn(props);
    const { page } = props;
    const cdp = await page.context().newCDPSession(page);
    // A finger stays where it is, whatever the mouse does.
    for (const [type, x, y] of [
      ["touchStart", 875, 735],
      ["touchMove", 700, 840],
      ["touchMove", 390, 840],
    ] as const)
      await cdp.send("Input.dispatchTouchEvent", { type, touchPoints: [await onMap(page, x, y)] });
    await page.getByText("Too far: Dash first").waitFor();
  },
  async "movement-speaking"(props) {
    const { server, page, me } = props;
    const { people, chats } = await openOnMyTurn(props);
    const { milo, suki } = people;
    const call = server.startCall(milo, chats.gameNight, { ring: [me] });
    await server.seatInCall(call, milo, suki);
    await button(page, "Answer").click();
    await button(page, "Mute").waitFor();
    (await server.media()).speak(call.id, [milo.id, suki.id]);
    await page.locator("[data-token] [class*=speaking]").nth(1).waitFor();
  },
};
