import { listSlots } from "../../chat/basics/listSlots";
import { messageSlots } from "../../chat/basics/messageSlots";
import { loadInboxCounts } from "../../constellations/basics/lists/inbox";
import {
  loadCards,
  loadFolders,
  loadNews,
  loadPins,
} from "../../constellations/basics/lists/lists";
import { inviteCodeIn } from "../../constellations/basics/ways/inviteCodes";
import { InviteLink } from "../content/InviteLink";
import { WatchTogether } from "../content/WatchTogether";
import { Constellations } from "../dialogs/Constellations";
import { Dock } from "../dialogs/Dock";
import { Invited, JoinConstellation } from "../dialogs/invitations";
import { NewDiscordChannels } from "../dialogs/NewDiscordChannels";
import { nebulaShortcuts } from "../shortcuts/nebulaShortcuts";
import { Bubbles } from "../sidebar/Bubbles";
import { ConstellationsTab } from "../sidebar/ConstellationsTab";
import { onInvited, startClosingAnswered } from "../state/constellationInvites";
import {
  enterFromCrosspost,
  startGuard,
  startHearingMyVoice,
  startReading,
} from "../state/constellations";
import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import { constellationPlaces } from "../switcher/constellationPlaces";
import type { Feature } from "./feature";

messageSlots.openCrosspost = enterFromCrosspost;
messageSlots.inviteCard = (text, tell) => {
  const code = inviteCodeIn(text);
  return code && <InviteLink code={code} tell={tell} />;
};
messageSlots.watchTogether = (card, conversationId) => (
  <WatchTogether card={card} conversationId={conversationId} />
);
listSlots.Constellations = Bubbles;

/** My constellations, and the news in them. */
export const constellations: Feature = {
  starts: [startGuard, startReading, startHearingMyVoice, startClosingAnswered],
  loads: [loadCards, loadFolders, loadPins, loadNews, loadInboxCounts],
  events: { ...nebulaHandlers, "constellation:invited": onInvited },
  takePress: takeNebulaPress,

  layers: {
    constellations: Constellations,
    joinConstellation: JoinConstellation,
    homeDock: Dock,
  },
  news: { constellationInvite: Invited, newDiscordChannels: NewDiscordChannels },
  tabs: { constellations: ConstellationsTab },
  places: { constellations: constellationPlaces },
  shortcuts: nebulaShortcuts,
};
