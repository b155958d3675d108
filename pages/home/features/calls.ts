import { onCallUpdate, syncActive } from "../../calls/basics/updates";
import { FloatOverPage, IncomingRing } from "../dialogs/calls";
import { watchShortcuts } from "../shortcuts/watchShortcuts";
import { OtherChatCall } from "../sidebar/OtherChatCall";
import { startCallsHere, takeCallPress } from "../state/calls";
import type { Feature } from "./feature";

/** The call that I am in, and the one that rings for me. */
export const calls: Feature = {
  starts: [startCallsHere],
  events: {
    "call:updated": ({ call, caller }) => onCallUpdate(call, caller),
    connection({ connected }) {
      if (connected) void syncActive();
    },
  },
  takePress: takeCallPress,

  layers: { callFloat: FloatOverPage, incomingCall: IncomingRing },
  sidebar: { callStrip: OtherChatCall },
  shortcuts: watchShortcuts,
};
