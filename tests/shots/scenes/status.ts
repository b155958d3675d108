/*
 * Pictures the full-page messages for a server that can't be reached, is paused, or demands a
 * newer app. The last two set the server's state before signing in, while the first signs in and
 * then loses the connection.
 */
import { heading, sendDetails, signIn } from "../../app/support/steps";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "start-offline"({ page, server, system, me }) {
    await signIn(page, me);
    server.cutOff();
    // The reload makes the app start anew without a server, instead of carrying on with what it
    // had loaded.
    await system.reloadPage();
    await heading(page, "Can't reach Nimbro").waitFor();
  },

  async paused({ page, server, me }) {
    server.pause();
    await sendDetails(page, me);
    await heading(page, "Nimbro is paused").waitFor();
  },

  async "update-required"({ page, server, me }) {
    // The demanded version has to be higher than the app's own for the message to show.
    server.requireUpdate({ minVersion: "9.0.0" });
    await sendDetails(page, me);
    await heading(page, "Please update Nimbro").waitFor();
  },
};
