import { isTextLike } from "../../../bridge/checks";
import type { screens } from "../../../bridge/groups/screens";
import { chooseScreen, screenSoundSupport, screenSources } from "../desktop/screenSources";
import { macScreenAccess } from "../windows/macPrivacy";
import type { HostSide } from "./frame";

const SOURCE_ID = /^(?:screen|window):[\w:-]{1,100}$/;

export const screensHandlers: HostSide<typeof screens> = {
  screenSources,
  chooseScreen: (id, sound) => isTextLike(id, SOURCE_ID) && chooseScreen(id, sound === true),
  screenAccess: macScreenAccess,

  // The support is never "app", so no capture of one program's sound ever runs.
  screenSound: { support: screenSoundSupport, start: () => ({ ok: false }), stop: () => undefined },
};
