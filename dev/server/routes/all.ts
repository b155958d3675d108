import type { Route } from "../http/route";
import { account } from "./account";
import { appStatus } from "./appStatus";
import { apps } from "./apps";
import { auth } from "./auth";
import { broadcasts } from "./broadcasts";
import { calls } from "./calls";
import { campfire } from "./campfire";
import { chat } from "./chat";
import { connections } from "./connections";
import { constellation } from "./constellations/constellation";
import { events } from "./constellations/events";
import { folders } from "./constellations/folders";
import { follows } from "./constellations/follows";
import { joining } from "./constellations/joining";
import { lists } from "./constellations/lists";
import { members } from "./constellations/members";
import { nebulas } from "./constellations/nebulas";
import { search } from "./constellations/search";
import { stages } from "./constellations/stages";
import { threads } from "./constellations/threads";
import { voice } from "./constellations/voice";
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
import { settings } from "./settings";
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
  settings,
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
  games,
  campfire,
  apps,
  tools,
  connections,
  pictures,
].flat();
