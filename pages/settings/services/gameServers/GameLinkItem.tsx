/*
 * Shows one linked server as a row: its badge and name, the player and roles, and when it was
 * linked and last joined. Unlinking is left to AccessItem, which gets the question to ask and the
 * onUnlink handler.
 */
import type { GameLink } from "../../../../bridge/records/GameLink";
import { monthAndDay } from "../../../chat/basics/times";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { AccessItem } from "../access/AccessItem";
import { lastJoinAgo } from "../access/lastUse";
import { GameBadge } from "./GameBadge";

interface Props {
  link: GameLink;
  onUnlink: () => Promise<unknown>;
}

/**
 * One role gives "role admin", two give "roles admin, vip", and an empty list gets words of its
 * own so that the line doesn't end in a bare label.
 */
function rolesText(roles: readonly string[]): string {
  if (roles.length === 0) return "no roles";
  return `${roles.length === 1 ? "role" : "roles"} ${roles.join(", ")}`;
}

export function GameLinkItem({ link, onUnlink }: Props) {
  const { game, serverName, playerName, roles, createdAt, lastUsedAt } = link;
  // Worked out inside the clock's callback, since the time since the last join depends on now.
  const use = useMinuteClock(
    ({ now }) => `Linked ${monthAndDay(createdAt)} · ${lastJoinAgo(lastUsedAt, now)}`,
  );
  return (
    <AccessItem
      badge={<GameBadge game={game} />}
      name={serverName}
      endLabel="Unlink"
      question={{
        title: `Unlink ${serverName}?`,
        message:
          "The server won't let you in with Nimbro any more. To link it again you'll need a new code from the game.",
      }}
      onEnd={onUnlink}
    >
      <p>
        <EmojiText text={`Playing as ${playerName} · ${rolesText(roles)}`} />
      </p>
      <p>{use}</p>
    </AccessItem>
  );
}
