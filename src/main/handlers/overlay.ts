/*
 * Connects pages to the overlay: its settings, its trial, the state of the voice call and the
 * overlay's own buttons. Who may do what depends on the sending page: voice state counts only from
 * the main window, while closing and commands count only from the overlay's page. Calls from a
 * wrong page are dropped without an error.
 */
import type { WebContents } from "electron";
import { isBoolean, isOneOf, isRecord } from "../../../bridge/checks";
import type { overlay } from "../../../bridge/groups/overlay";
import { cleanVoice, commandCall } from "../desktop/overlay/call";
import { overlayInfo } from "../desktop/overlay/info";
import { changeOverlaySettings } from "../desktop/overlay/overlay";
import { cleanOverlayChanges } from "../desktop/overlay/settings";
import { shareGame } from "../desktop/overlay/shareGame";
import { closeOverlay, setVoice } from "../desktop/overlay/showing";
import { endTrial, startTrial } from "../desktop/overlay/trial";
import { isOverlayPage, noteReadyPage } from "../desktop/overlay/window";
import { getSessionToken } from "../session/token";
import { mainWindow } from "../windows/mainWindow";
import { type HostSide, withSender } from "./frame";

/**
 * Without a main window this compares undefined with the page, so no page passes.
 */
const isMainPage = (page: WebContents) => mainWindow()?.webContents === page;

export const overlayHandlers: HostSide<typeof overlay> = {
  // The overlay's page asks first thing, once it listens.
  info: withSender((sender) => {
    // Other pages may ask for the info too, but they must not mark the overlay as ready.
    if (isOverlayPage(sender)) noteReadyPage();
    return overlayInfo();
  }),
  set(given) {
    const changes = cleanOverlayChanges(given);
    // One bad field makes the whole change null, so nothing is applied and the page gets null.
    if (!changes) return null;
    changeOverlaySettings(changes);
    return overlayInfo();
  },
  preview(on) {
    // A value that is no boolean is ignored, or it would end a running trial.
    if (!isBoolean(on)) return;
    if (on) startTrial();
    else endTrial();
  },

  sendVoice: withSender((sender, voice) => {
    // The page may still tell of a call after its session has ended.
    if (isMainPage(sender)) setVoice(getSessionToken() ? cleanVoice(voice) : null);
  }),

  close: withSender((sender) => {
    if (isOverlayPage(sender)) closeOverlay();
  }),
  command: withSender((sender, command) => {
    if (!isOverlayPage(sender) || !isRecord(command)) return;
    const { cmd } = command;
    // Sharing is started and not awaited. The other commands are rebuilt from cmd alone, so extra
    // fields from the page go no further.
    if (cmd === "share-game") void shareGame();
    else if (isOneOf(cmd, ["mute", "leave", "answer", "decline"])) commandCall({ cmd });
  }),
};
