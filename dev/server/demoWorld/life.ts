import type { Server } from "../server";
import type { Person } from "../world/people";
import { gather } from "./constellations/gather";
import { tellDirectChats } from "./directChats";
import { tellGroupChats } from "./groupChats";
import { takeUpPastimes } from "./pastimes";
import { meetPeople } from "./people";
import { storyteller } from "./storyteller";

/** Gives the person friends and two weeks of chats with them: for `npm start`, and for pictures. */
export function liveAmongFriends(server: Server, me: Person, addPerson = server.addPerson) {
  const people = meetPeople(server, me, addPerson);
  const telling = { server, me, ...storyteller(server) };
  takeUpPastimes(telling, people, gather(telling, people, addPerson));
  const chats = { ...tellDirectChats(telling, people), ...tellGroupChats(telling, people) };
  server.pinChat(me, chats.suki);
  server.pinChat(me, chats.gameNight);
  return { people, chats };
}
