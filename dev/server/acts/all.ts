// What tests let people do who have no window. These are the world's own functions, which the routes
// call too: the same rules hold, the same events go out, and what the server would refuse throws.
import { addDevice, changeAccount, confirmEmail } from "../world/account";
import { upload } from "../world/chats/attachments";
import { deleteMessage, edit, pinMessage, react } from "../world/chats/changes";
import { forward } from "../world/chats/forwarding";
import { play, startGame } from "../world/chats/games/playing";
import { secretWordOf } from "../world/chats/games/wordGuess";
import { sendGif } from "../world/chats/gifs";
import {
  addMembers,
  createGroup,
  removeMember,
  renameGroup,
  setGroupPhoto,
} from "../world/chats/groups";
import { closeChat, conversationOf, directChat, muteChat, pinChat } from "../world/chats/list";
import { closePoll, startPoll, vote } from "../world/chats/polls";
import { clearChat, markRead, sendFireflies, showTyping } from "../world/chats/reading";
import { schedule } from "../world/chats/scheduled";
import { say } from "../world/chats/sending";
import { makeSticker, sendSticker } from "../world/chats/stickers";
import { connectApp } from "../world/connectedApps";
import { followLink } from "../world/friendLinks";
import { acceptFriendship, askFriendship, befriend, block, unfriend } from "../world/friends";
import { joinGameServer, linkGame, showGameCode } from "../world/gameLinks";
import { addCovers, playGame, shareGames } from "../world/games";
import { glowFrom } from "../world/glows";
import { linkAccount } from "../world/linkedAccounts";
import type { Person } from "../world/people";
import { type DeviceChange, dropDevice, setDevice } from "../world/presence";
import { setHeader, setNickname, setPhoto, updateProfile } from "../world/profiles";
import { addChat, addChats, addFriends, addPeople, chatter, fillChat } from "../world/seeding";
import { celebrate, startHang } from "../world/social";
import { setStatus } from "../world/status";
import { playOnSteam } from "../world/steam";
import { endLiveOn, goLiveOn } from "../world/streams";
import { announce, sendNotice } from "../world/team";
import type { World } from "../world/world";
import { BOT_ACTS } from "./bots";
import { BROADCAST_ACTS } from "./broadcasts";
import { TOOL_ACTS } from "./builtInTools";
import { CALL_ACTS } from "./calls";
import { CONSTELLATION_ACTS } from "./constellations";
import { DISCORD_ACTS } from "./discord";
import { EVENT_ACTS } from "./events";
import { INTEGRATION_ACTS } from "./integrations";
import { LIVE_ALERT_ACTS } from "./liveAlerts";
import { MEMBER_ACTS } from "./members";
import { NIGHT_WATCH_ACTS } from "./nightWatch";
import { STAGE_ACTS } from "./stages";
import { TABLETOP_ACTS } from "./tabletop";
import { THREAD_ACTS } from "./threads";
import { WATCH_ACTS } from "./watching";

/**
 * Everything here must take the world as its first argument, because actsIn binds it there;
 * functions that don't need a world are wrapped to ignore it. Names share one flat space: when two
 * spread groups hold the same name, the later one silently wins, so a new act needs a name that no
 * other group uses.
 */
const ACTS = {
  // Setting the scene.
  addChat,
  addChats,
  addPeople,
  addFriends,
  fillChat,

  // Between people.
  befriend,
  unfriend,
  askFriendship,
  acceptFriendship,
  followLink,
  block,
  setNickname,

  // About oneself.
  goOnline: (world: World, me: Person, how?: DeviceChange) =>
    setDevice(world, me, { idle: false, ...how }),
  // Keeps the device and only marks it idle. Going online writes idle: false first and spreads the
  // given change after it, so a caller who passes idle: true there overrides it.
  goAway: (world: World, me: Person) => setDevice(world, me, { idle: true }),
  // Takes the device away altogether, where goAway leaves it in place.
  goOffline: (world: World, me: Person) => dropDevice(world, me),
  setStatus,
  startHang,
  glowFrom,
  celebrate,
  updateProfile,
  setPhoto,
  setHeader,
  changeAccount,
  confirmEmail,
  addDevice,

  // Games and streams.
  playGame,
  linkAccount,
  playOnSteam,
  shareGames,
  addCovers,
  goLiveOn,
  endLiveOn,

  // Outside parties.
  connectApp,
  showGameCode,
  linkGame,
  joinGameServer,

  // With chats.
  directChat,
  createGroup,
  renameGroup,
  setGroupPhoto,
  addMembers,
  removeMember,
  pinChat,
  muteChat,
  closeChat,
  clearChat,

  // In a chat.
  say,
  type: showTyping,
  read: markRead,
  upload,
  edit,
  deleteMessage,
  react,
  pinMessage,
  forward,
  schedule,
  sendGif,
  makeSticker,
  sendSticker,
  sendFireflies,
  startPoll,
  vote,
  closePoll,
  startGame,
  play,

  ...CALL_ACTS,
  ...WATCH_ACTS,
  ...BROADCAST_ACTS,
  ...CONSTELLATION_ACTS,
  ...MEMBER_ACTS,
  ...EVENT_ACTS,
  ...STAGE_ACTS,
  ...THREAD_ACTS,
  ...NIGHT_WATCH_ACTS,
  ...BOT_ACTS,
  ...INTEGRATION_ACTS,
  ...TOOL_ACTS,
  ...LIVE_ALERT_ACTS,
  ...DISCORD_ACTS,
  ...TABLETOP_ACTS,

  // As the team.
  sendNotice,
  announce,
};

/**
 * The type of each act once its world is bound: (world, me, how?) becomes (me, how?), with
 * optional arguments kept. An entry that is no function fitting this shape turns into never, so
 * using it fails when types are checked. Of an overloaded function only the last signature
 * survives.
 */
type InWorld<Acts> = {
  [Name in keyof Acts]: Acts[Name] extends (world: World, ...rest: infer Rest) => infer Result
    ? (...rest: Rest) => Result
    : never;
};

/**
 * Gives the acts for one world, so that tests call them without naming it. Every call binds anew,
 * and acts made for one world keep to it even when another stands beside it.
 */
export function actsIn(world: World) {
  // Object.entries loses which name has which signature. The loose type with never[] lets
  // functions of differing arguments through, and the cast to InWorld below gives the exact types
  // back.
  const bound = Object.entries<(world: World, ...rest: never[]) => unknown>(ACTS).map(
    ([name, act]) => [name, act.bind(null, world)],
  );
  // Later entries win, so a clock control or a teamPost entry replaces an act of the same name.
  // Spreading copies what is there at this moment, and callSpans is likewise read once: assigning
  // a new value to the world's property later would not show here. The last three functions are
  // handed on unbound, so callers give them all their arguments.
  return {
    ...(Object.fromEntries(bound) as InWorld<typeof ACTS>),
    ...world.clock.controls,
    ...world.teamPost,
    callSpans: world.callSpans,
    chatter,
    conversationOf,
    secretWordOf,
  };
}
