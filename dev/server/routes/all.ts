import type { Route } from "../http/route";
import { account } from "./account";
import { appStatus } from "./appStatus";
import { apps } from "./apps";
import { auth } from "./auth";
import { broadcasts } from "./broadcasts";
import { calls } from "./calls";
import { attackRoutes } from "./campfire/attacks";
import { campaignRoutes } from "./campfire/campaigns";
import { characterRoutes } from "./campfire/characters";
import { fightRoutes } from "./campfire/fight";
import { handoutsRoutes } from "./campfire/handouts";
import { homebrewRoutes } from "./campfire/homebrew";
import { hubRoutes } from "./campfire/hub";
import { mapRoutes } from "./campfire/map";
import { musicRoutes } from "./campfire/music";
import { referenceRoutes } from "./campfire/reference";
import { soundsRoutes } from "./campfire/sounds";
import { chat } from "./chat";
import { connections } from "./connections";
import { automod } from "./constellations/automod";
import { bans } from "./constellations/bans";
import { bots } from "./constellations/bots";
import { builtInTools } from "./constellations/builtInTools";
import { constellation } from "./constellations/constellation";
import { discord } from "./constellations/discord";
import { emoji } from "./constellations/emoji";
import { events } from "./constellations/events";
import { folders } from "./constellations/folders";
import { follows } from "./constellations/follows";
import { integrations } from "./constellations/integrations";
import { invites } from "./constellations/invites";
import { joining } from "./constellations/joining";
import { keys } from "./constellations/keys";
import { lists } from "./constellations/lists";
import { liveAlerts } from "./constellations/liveAlerts";
import { members } from "./constellations/members";
import { modLog } from "./constellations/modLog";
import { nebulaSettings } from "./constellations/nebulaSettings";
import { nebulas } from "./constellations/nebulas";
import { nightWatch } from "./constellations/nightWatch";
import { onboarding } from "./constellations/onboarding";
import { roles } from "./constellations/roles";
import { safety } from "./constellations/safety";
import { search } from "./constellations/search";
import { settings } from "./constellations/settings";
import { stages } from "./constellations/stages";
import { threads } from "./constellations/threads";
import { voice } from "./constellations/voice";
import { webhooks } from "./constellations/webhooks";
import { conversations } from "./conversations";
import { errors } from "./errors";
import { friends } from "./friends";
import { games } from "./games";
import { gifs } from "./gifs";
import { messages } from "./messages";
import { notices } from "./notices";
import { pictures } from "./pictures";
import { profile } from "./profile";
import { reports } from "./reports";
import { settings as ownSettings } from "./settings";
import { social } from "./social";
import { status } from "./status";
import { stickers } from "./stickers";
import { tools } from "./tools";
import { watch } from "./watch";

/** A file for each bridge group that reaches the server, under the same name, and the pictures. */
export const routes: Route[] = [
  auth,
  appStatus,
  conversations,
  messages,
  chat,
  gifs,
  stickers,
  friends,
  profile,
  account,
  status,
  social,
  ownSettings,
  notices,
  reports,
  errors,
  calls,
  watch,
  broadcasts,
  lists,
  joining,
  // Before those that take any word for the id of a constellation.
  folders,
  follows,
  constellation,
  members,
  nebulas,
  threads,
  search,
  events,
  stages,
  voice,
  settings,
  invites,
  nebulaSettings,
  roles,
  nightWatch,
  modLog,
  safety,
  bans,
  automod,
  onboarding,
  emoji,
  integrations,
  keys,
  webhooks,
  bots,
  builtInTools,
  liveAlerts,
  discord,
  games,
  campaignRoutes,
  hubRoutes,
  homebrewRoutes,
  mapRoutes,
  characterRoutes,
  referenceRoutes,
  fightRoutes,
  attackRoutes,
  handoutsRoutes,
  musicRoutes,
  soundsRoutes,
  apps,
  tools,
  connections,
  pictures,
].flat();
