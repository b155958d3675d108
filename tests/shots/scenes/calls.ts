/*
 * Pictures the inside of a call: ringing, two people, a group of five, shared screens, and what
 * goes wrong. Helpers build on each other: lookAtScreenInGroup starts from talkInGroup, and film
 * and lookAtScreen both have Juniper answer on a second page. Their waits look at playing video or
 * at names on the page, because a call that is joined may not have a picture yet. Scenes then
 * press or hover on the page that is photographed, while the other page only plays its part.
 */
import type { Page } from "playwright-core";
import { openChat } from "../../app/support/conversation";
import { button, startAs } from "../../app/support/steps";
import { callJuniper, joinWalkers, talkToJuniper } from "../inCall";
import type { Props, Scenes } from "../scene";

async function talk(props: Props) {
  const talking = await talkToJuniper(props);
  const tile = props.page.getByRole("figure", { name: talking.people.juniper.displayName });
  // Juniper's tile carries a text ending in an ellipsis while she is not fully there. Waiting for
  // it to go keeps that passing state out of what follows.
  await tile.getByText(/…$/).waitFor({ state: "detached" });
  return talking;
}

/** Waits for a moving picture of somebody's screen. */
const seeScreen = (page: Page, label: string) =>
  page.waitForFunction((label) => {
    const picture = document.querySelector<HTMLVideoElement>(`[aria-label="${label}"] video`);
    return picture && picture.videoWidth > 0 && picture.currentTime > 0.5;
  }, label);

async function share(page: Page): Promise<void> {
  await button(page, "Share your screen").click();
  // The double click picks the first source and confirms it in one go; no other button is pressed
  // in the dialog.
  await page.getByRole("dialog").getByRole("radio").first().dblclick();
  await button(page, "Stop sharing your screen").waitFor();
}

/** Two, one of whom shows her screen. */
async function lookAtScreen(props: Props): Promise<void> {
  // The call is made before Juniper's page starts, so she finds it ringing and can answer.
  const { people } = await callJuniper(props, "video");
  const { page: theirs } = await startAs(props, people.juniper, { computer: "juniper" });
  await button(theirs, "Answer with video").click();
  await share(theirs);
  await seeScreen(props.page, "Juniper's screen");
}

/** With both cameras on. */
async function film(props: Props, layout: "Side by side" | "Full frame") {
  const { page } = props;
  const { people } = await callJuniper(props, "video");
  const { page: theirs } = await startAs(props, people.juniper, { computer: "juniper" });
  await button(theirs, "Answer with video").click();
  await page.getByRole("radio", { name: layout }).check();
  await page.waitForFunction(() => {
    const pictures = [...document.querySelectorAll("video")];
    // Both cameras must be moving: one playing video is not enough, two are.
    return pictures.filter(({ currentTime }) => currentTime > 0.5).length > 1;
  });
}

/** Five in a group, one of whom speaks. */
async function talkInGroup(props: Props) {
  const { page, server } = props;
  // Four friends and the person on the page make five.
  const group = await joinWalkers(props, "Join with video", "suki", "kofi", "bram", "yuki");
  const { people, call } = group;
  await button(page, "Turn camera off").waitFor();
  // Speech is reported by the media server for Kofi, so no real sound is needed, and the page then
  // has to show that somebody is talking.
  (await server.media()).speak(call.id, [people.kofi.id]);
  await page.getByText("· talking").waitFor();
  return group;
}

/** One of the five shows his screen. */
async function lookAtScreenInGroup(props: Props) {
  const group = await talkInGroup(props);
  const { page: theirs } = await startAs(props, group.people.kofi, { computer: "kofi" });
  await openChat(theirs, "Slow Walkers");
  // Kofi is already in the call through the server. His own page has to take the call over before
  // it can share a screen from it.
  await button(theirs, "Switch here").click();
  await share(theirs);
  await seeScreen(props.page, "Kofi's screen");
  return group;
}

export const scenes: Scenes = {
  "in-call-ringing": async (props) => void (await callJuniper(props)),
  "in-call-side": (props) => film(props, "Side by side"),

  async "in-call-frame"(props) {
    // However long the picture takes, the controls are still there.
    const prefs = JSON.stringify({ callControls: "always" });
    // Stored and then reloaded before the call begins, so the page starts with this preference;
    // local storage outlives the reload.
    await props.page.evaluate((prefs) => localStorage.setItem("nimbro.voiceVideo", prefs), prefs);
    await props.page.reload();
    await film(props, "Full frame");
  },

  async "in-call-frame-faded"(props) {
    await film(props, "Full frame");
    // Nothing is touched after film, so the controls fade by themselves and the attribute tells
    // when they have.
    await props.page.locator("section[data-faded=true]").waitFor();
  },

  "in-call-five": async (props) => void (await talkInGroup(props)),

  "in-call-screen": lookAtScreen,

  async "in-call-screen-large"(props) {
    await lookAtScreen(props);
    await props.page.getByRole("figure", { name: "Juniper's screen" }).hover();
    await button(props.page, "Make the screen fill the call").click();
  },

  async "in-call-screen-full"(props) {
    await lookAtScreen(props);
    await props.page.getByRole("figure", { name: "Juniper's screen" }).dblclick();
    await button(props.page, "Exit full screen (Esc)").waitFor();
  },

  "in-call-five-screen": async (props) => void (await lookAtScreenInGroup(props)),

  /** The screen is one of the small pictures then. */
  async "in-call-five-screen-video"(props) {
    const { people, call } = await lookAtScreenInGroup(props);
    // Started while Kofi's screen is still shared, so both are in the call at once.
    props.server.startWatch(people.kofi, call, "https://youtu.be/fireflies-1");
    await props.page.getByRole("button", { name: /in sync/i }).waitFor();
  },

  async "in-call-pinned"(props) {
    await talkInGroup(props);
    await props.page.getByRole("figure", { name: "Suki" }).hover();
    await button(props.page, "Pin Suki").click();
  },

  async "in-call-full-screen"(props) {
    await talkInGroup(props);
    await button(props.page, "Full screen").click();
    await button(props.page, "Exit full screen (Esc)").waitFor();
  },

  async "in-call-beside-search"(props) {
    await talkInGroup(props);
    await button(props.page, "Search this chat").click();
  },

  async "in-call-audio"(props) {
    await talkInGroup(props);
    await button(props.page, "Call audio: microphone, speakers and volume").click();
  },

  async "in-call-menu"(props) {
    await talkInGroup(props);
    await props.page.getByRole("figure", { name: "Suki" }).click({ button: "right" });
  },

  async "in-call-dropped"(props) {
    const { people, call } = await talk(props);
    // Takes Juniper out at the media server without her hanging up, which is why the page speaks
    // of a dropped connection.
    (await props.server.media()).remove(call.id, people.juniper.id);
    await props.page.getByText("Their connection dropped.").waitFor();
  },

  async "in-call-problem"(props) {
    await talk(props);
    await props.page.evaluate(() => {
      // Replaced only once the call is running, because joining needs the real devices. The camera
      // then fails just as it does when a browser is refused permission.
      navigator.mediaDevices.getUserMedia = async () => {
        throw new DOMException("No", "NotAllowedError");
      };
    });
    await button(props.page, "Turn camera on").click();
    await props.page.getByRole("alert").waitFor();
  },
};
