/*
 * Shows a turn on the tabletop, as the player whose hero it is and as the game master. The turn is
 * given in the callback to openTable, which gets the campaign to change. The scenes of the player
 * go on from openOnMyTurn, which waits for the hero's token.
 */
import { button } from "../../app/support/steps";
import { onMap, token } from "../../app/support/tabletop";
import { giveTurn } from "../../app/support/turns";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const HERO = "Oatis Crumb";

async function openOnMyTurn(props: Props) {
  const table = await openTable(props, "player", (campaign) =>
    giveTurn(props.server, campaign, HERO),
  );
  await token(props.page, HERO).waitFor();
  return table;
}

export const scenes: Scenes = {
  async "movement-turn"(props) {
    await openOnMyTurn(props);
  },
  async "movement-gm"(props) {
    await openTable(props, "gm", (campaign) => giveTurn(props.server, campaign, "Gulp"));
  },
  async "movement-too-far"(props) {
    await openOnMyTurn(props);
    const { page } = props;
    // Playwright's own touchscreen can only tap, so the drag goes through the DevTools protocol,
    // which needs Chromium.
    const cdp = await page.context().newCDPSession(page);
    // There is no touchEnd among the types, so the finger stays down and the drag is still going
    // on when the warning shows.
    const touch = (type: "touchStart" | "touchMove", at: { x: number; y: number }) =>
      cdp.send("Input.dispatchTouchEvent", { type, touchPoints: [at] });
    // From 875 to 390 is 485 across, and from 735 to 840 is 105 the other way: more than the hero
    // can walk without a Dash.
    const [from, to] = [await onMap(page, 875, 735), await onMap(page, 390, 840)];
    // A finger stays where it is, whatever the mouse does. One that waits before it moves would point.
    await Promise.all([touch("touchStart", from), touch("touchMove", to)]);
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
    // nth(1) is the second match, so this waits until both Milo's and Suki's tokens show that they
    // speak.
    await page.locator("[data-token] [class*=speaking]").nth(1).waitFor();
  },
};
