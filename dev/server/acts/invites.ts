/*
 * Gathers the ways of inviting into one table of acts.
 */
import { invite, makeInviteLink } from "../world/constellations/joining";

export const INVITE_ACTS = { invite, makeInviteLink };
