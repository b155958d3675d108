import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { Tag } from "../../../foundation/controls/Badge";

/** Tells those who are no people from those who are. */
export const BotTag = ({ user: { bot, tool } }: Pick<Member, "user">) =>
  bot && <Tag tone="neutral">{tool ? "TOOL" : "BOT"}</Tag>;
