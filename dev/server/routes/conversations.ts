import type { Route } from "../http/route";

/** Direct and group chats and their messages. */
export const conversations: Route[] = [];
