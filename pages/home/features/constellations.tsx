import { listSlots } from "../../chat/basics/listSlots";
import { messageSlots } from "../../chat/basics/messageSlots";
import { loadInboxCounts } from "../../constellations/basics/inbox";
import { inviteCodeIn } from "../../constellations/basics/inviteCodes";
import { loadCards, loadNews, loadPins } from "../../constellations/basics/lists";
import { CxJoinLine } from "../../constellations/home/invitations/CxJoinLine";
import { CxMilestoneCard } from "../../constellations/home/invitations/CxMilestoneCard";
import { InviteCard } from "../../constellations/home/invitations/InviteCard";
import { showToast } from "../../foundation/toast";
import { Constellations } from "../dialogs/Constellations";
import { Dock } from "../dialogs/HomeDock";
import { Invited, JoinConstellation } from "../dialogs/invitations";
import { nebulaShortcuts } from "../shortcuts/nebulaShortcuts";
import { Bubbles } from "../sidebar/Bubbles";
import { ConstellationsTab } from "../sidebar/ConstellationsTab";
import { enterFromCrosspost, enterJoined, startGuard, startReading } from "../state/constellations";
import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import { constellationPlaces } from "../switcher/constellationPlaces";
import type { Feature } from "./feature";

messageSlots.openCrosspost = enterFromCrosspost;
messageSlots.eventLines.cxJoined = CxJoinLine;
messageSlots.eventLines.cxMilestone = CxMilestoneCard;
messageSlots.inviteCard = (text) => {
  const code = inviteCodeIn(text);
  return code && <InviteCard code={code} onOpen={enterJoined} onProblem={showToast} />;
};
listSlots.Constellations = Bubbles;

/** My constellations, and the news in them. */
export const constellations: Feature = {
  starts: [startGuard, startReading],
  loads: [loadCards, loadPins, loadNews, loadInboxCounts],
  events: nebulaHandlers,
  takePress: takeNebulaPress,

  layers: {
    constellations: Constellations,
    joinConstellation: JoinConstellation,
    constellationInvite: Invited,
    homeDock: Dock,
  },
  tabs: { constellations: ConstellationsTab },
  places: { constellations: constellationPlaces },
  shortcuts: nebulaShortcuts,
};
