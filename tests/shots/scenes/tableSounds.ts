/*
 * Opens the sound board as game master, and shows a whisper to one person in a call. Both scenes
 * begin with openSounds, which hands on the people and chats of the table for the call.
 */
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

async function openSounds(props: Props) {
  const table = await openTable(props, "gm");
  await props.page.getByRole("tab", { name: "Sounds" }).click();
  await props.page.getByRole("button", { name: /^Gulp, offended/ }).waitFor();
  return table;
}

export const scenes: Scenes = {
  async "sounds-gm"(props) {
    await openSounds(props);
    await props.page.getByRole("button", { name: /^Thunder/ }).click();
    await props.page.getByText("playing", { exact: true }).waitFor();
  },
  async "whisper-gm"(props) {
    const { people, chats } = await openSounds(props);
    const { server, page, me } = props;
    const call = server.startCall(people.milo, chats.gameNight, { ring: [me] });
    // Suki sits in the call as well, so there is somebody who is left out of the whisper.
    await server.seatInCall(call, people.milo, people.suki);
    await button(page, "Answer").click();
    await button(page, "Mute").waitFor();
    await button(page, people.milo.displayName).click();
    await page.getByRole("switch").scrollIntoViewIfNeeded();
    // The key is never released, because the notice waited for below belongs to holding it.
    await page.keyboard.down("v");
    await page.getByText("Only they hear you while you hold V").waitFor();
  },
};
