import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

const LINK = "https://youtu.be/fireflies-1";

/** In a call with three others of a group. */
async function join({ page, server, me }: Props) {
  const { people, chats } = liveAmongFriends(server, me);
  const others = [people.suki, people.kofi, people.bram];
  const call = server.startCall(people.suki, chats.walkers, { ring: others });
  await server.seatInCall(call, ...others);
  await signIn(page, me);
  await openChat(page, "Slow Walkers");
  await button(page, "Join").click();
  await button(page, "Mute microphone").waitFor();
  return { people, call };
}

async function watch(props: Props) {
  const { people, call } = await join(props);
  props.server.startWatch(people.suki, call, LINK);
  await props.page.getByRole("button", { name: /in sync/i }).waitFor();
  for (const reaction of ["heart", "laugh"] as const) {
    props.server.reactToWatch(people.kofi, call, reaction);
  }
  return { people, call };
}

async function ask(props: Props, link: string) {
  await join(props);
  await button(props.page, "Watch a video together").click();
  await props.page.getByLabel("Video link").fill(link);
}

export const scenes: Scenes = {
  async watching(props) {
    await watch(props);
  },

  async "watching-full-screen"(props) {
    const { people, call } = await watch(props);
    (await props.server.media()).speak(call.id, [people.kofi.id]);
    await button(props.page, "Full screen video (just for you)").click();
    await props.page.getByText("Esc to leave full screen").waitFor();
  },

  "watching-start": (props) => ask(props, ""),

  async "watching-start-link"(props) {
    await ask(props, LINK);
    await props.page.getByText("Looking it up…").waitFor({ state: "detached" });
  },

  async "watching-start-refused"(props) {
    props.server.refuseVideo(LINK, "That video can't be played outside its own site.");
    await ask(props, LINK);
    await props.page.getByRole("alert").waitFor();
  },
};
