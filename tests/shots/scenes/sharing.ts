import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** Opens the picker in a call. */
async function pick({ page, server, me }: Props) {
  const { people, chats } = liveAmongFriends(server, me);
  await signIn(page, me);
  await openChat(page, people.juniper.displayName);
  await button(page, "Start voice call").click();
  await button(page, "Mute microphone").waitFor();
  await server.seatInCall(server.callIn(chats.juniper), people.juniper);
  await button(page, "Share your screen").click();
  return page.getByRole("dialog", { name: "Share your screen" });
}

export const scenes: Scenes = {
  async "sharing-picker"(props) {
    // Only macOS asks, and then says how to allow it.
    await props.system.allowDevice("screen", false);
    const picker = await pick(props);
    await picker.getByRole("group", { name: "Windows" }).getByRole("radio").first().check();
  },

  async "sharing-picker-none"(props) {
    await props.system.setCaptureSources(null);
    const picker = await pick(props);
    await picker.getByText("Couldn't find anything to share.").waitFor();
  },
};
