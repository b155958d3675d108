/*
 * Lets pages list what can be shared, choose a source and capture its sound. Ids from a page are
 * checked before they are used.
 */
import { isTextLike } from "../../../bridge/checks";
import type { screens } from "../../../bridge/groups/screens";
import { startScreenSound, stopScreenSound } from "../desktop/screenSound/capture";
import { screenSoundSupport } from "../desktop/screenSound/support";
import { chooseScreen, screenSources } from "../desktop/screenSources";
import { macScreenAccess } from "../windows/macPrivacy";
import { type HostSide, withSender } from "./frame";

/**
 * After the kind come 1 to 100 letters, digits, underscores, colons or hyphens, as in
 * "window:7:0".
 */
const SOURCE_ID = /^(?:screen|window):[\w:-]{1,100}$/;
const isSourceId = (id: unknown) => isTextLike(id, SOURCE_ID);

export const screensHandlers: HostSide<typeof screens> = {
  screenSources,
  // A bad id gives false before chooseScreen runs, so an earlier choice stays as it was.
  chooseScreen: (id, sound) => isSourceId(id) && chooseScreen(id, sound === true),
  screenAccess: macScreenAccess,

  screenSound: {
    support: screenSoundSupport,
    start: withSender((page, id) => (isSourceId(id) ? startScreenSound(page, id) : { ok: false })),
    stop: withSender(stopScreenSound),
  },
};
