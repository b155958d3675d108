import { button } from "../../app/support/steps";
import { joinWalkers } from "../inCall";
import type { Props, Scenes } from "../scene";

const LINK = "https://youtu.be/fireflies-1";

/** In a call with three others of a group. */
const join = (props: Props) => joinWalkers(props, "Join", "suki", "kofi", "bram");

async function watch(props: Props) {
  const { people, call } = await join(props);
  props.server.startWatch(people.suki, call, LINK);
  // Reactions are sent after the video is in sync, so that the page is there to show them.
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
  // The void drops what watch returns, so the scene resolves to undefined.
  watching: async (props) => void (await watch(props)),

  async "watching-full-screen"(props) {
    const { people, call } = await watch(props);
    (await props.server.media()).speak(call.id, [people.kofi.id]);
    await button(props.page, "Full screen video (just for you)").click();
    await props.page.getByText("Esc to leave full screen").waitFor();
  },

  "watching-start": (props) => ask(props, ""),

  async "watching-start-link"(props) {
    await ask(props, LINK);
    // Ends when the lookup is over, not while it runs.
    await props.page.getByText("Looking it up…").waitFor({ state: "detached" });
  },

  async "watching-start-refused"(props) {
    // The refusal must be in place before the link is filled in, because that is what the lookup
    // will meet.
    props.server.refuseVideo(LINK, "That video can't be played outside its own site.");
    await ask(props, LINK);
    await props.page.getByRole("alert").waitFor();
  },
};
