/*
 * Shows a voice nebula from outside, in the lobby, and from inside, with talk, a shared screen or
 * a video. lookIn sets up the constellation and its call, and join builds on it by going in. Both
 * return what they made, so that a scene can let somebody act in the same call afterwards.
 */
import { flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Suki, Milo and Kofi talk by the pond, and I look in. */
async function lookIn(props: Props) {
  const { page, server, me } = props;
  const people = await comeHome(props);
  const { suki, milo, kofi } = people;
  const club = server.createConstellation(suki, { name: "Moth Club", color: "violet" });
  server.addMember(club, [me, milo, kofi]);
  server.addNebula(club, { name: "arrivals" });
  const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice" });
  const attic = server.addNebula(club, { name: "The attic", kind: "voice" });
  // Suki joins first, so that there is a call for callIn to find. Milo and Kofi are then seated in
  // that one.
  server.joinVoice(suki, club, lamp);
  const call = server.callIn(lamp);
  await server.seatInCall(call, suki, milo, kofi);
  await flyIn(page);
  await tile(page, "Moth Club").click();
  await nebulaRow(page, lamp.name).click();
  await button(page, "Join Under the lamp").waitFor();
  return { people, club, lamp, attic, call };
}

async function join(props: Props) {
  const place = await lookIn(props);
  await button(props.page, "Join Under the lamp").click();
  await button(props.page, "Leave").waitFor();
  // Somebody has to speak through the media server, or the label waited for below does not appear.
  (await props.server.media()).speak(place.call.id, [place.people.milo.id]);
  await props.page.getByText("· talking").waitFor();
  return place;
}

export const scenes: Scenes = {
  async "voice-lobby"(props) {
    const { people, lamp } = await lookIn(props);
    props.server.shareInVoice(people.suki, lamp);
  },

  // The attic has a nebula but nobody in it, so its lobby is the empty one.
  async "voice-lobby-empty"(props) {
    await lookIn(props);
    await nebulaRow(props.page, "The attic").click();
    await button(props.page, "Join The attic").waitFor();
  },

  "voice-room": async (props) => void (await join(props)),

  async "voice-room-screen"(props) {
    const { people, call, lamp } = await join(props);
    const media = await props.server.media();
    // Suki's seat is given up and taken again under the same identity, this time with a screen.
    // Sharing is then announced to the app as well, since media and app state are set separately.
    media.remove(call.id, people.suki.id);
    media.seatWithScreen({ room: call.id, identity: people.suki.id, name: "Suki" });
    props.server.shareInVoice(people.suki, lamp);
    // A video element is there before its picture is. Its width stays 0 until the size of the
    // stream is known.
    await props.page.waitForFunction(() => {
      const picture = document.querySelector<HTMLVideoElement>(
        `[aria-label="Suki's screen"] video`,
      );
      return picture && picture.videoWidth > 0;
    });
  },

  async "voice-room-video"(props) {
    const { people, call } = await join(props);
    props.server.startWatch(people.suki, call, "https://youtu.be/fireflies-1");
    await props.page.getByRole("button", { name: /in sync/i }).waitFor();
  },
};
