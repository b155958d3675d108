/*
 * Draws one connected app as a row: who it is, what it can see, and when it was allowed and last
 * used. The row keeps no state of the app itself; AccessItem gets the question to ask and the
 * caller's onDisconnect to run.
 */
import type { ConnectedApp } from "../../../../bridge/records/ConnectedApp";
import { monthAndDay } from "../../../chat/basics/times";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { initialsOf } from "../../../foundation/text/initials";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { AccessItem } from "../access/AccessItem";
import { usedAgo } from "../access/lastUse";
import { PartyBadge } from "../access/PartyBadge";

interface Props {
  app: ConnectedApp;
  onDisconnect: () => Promise<unknown>;
}

export function AppItem({ app, onDisconnect }: Props) {
  const { name, firstParty, website, since, lastUsedAt } = app;
  const use = useMinuteClock(
    ({ now }) => `Allowed ${monthAndDay(since)} · ${usedAgo(lastUsedAt, now)}`,
  );
  return (
    <AccessItem
      badge={<PartyBadge text={initialsOf(name)} />}
      name={name}
      tags={
        <>
          {firstParty && <Tag>Made by Nimbro</Tag>}
          {website && <span>· {website.replace(/^https:\/\//i, "")}</span>}
        </>
      }
      endLabel="Disconnect"
      question={{
        title: `Disconnect ${name}?`,
        message: `${name} is signed out of your Nimbro account straight away. To use it with Nimbro again you'll sign in again.`,
      }}
      onEnd={onDisconnect}
    >
      <p>
        Can see: <EmojiText text={sightsOf(app)} />
      </p>
      <p>{use}</p>
    </AccessItem>
  );
}

/** All that the app can see. */
function sightsOf({ scopes, constellations }: ConnectedApp): string {
  // Without a constellation the roles are left out, or the text would end in a bare "your roles
  // in". With both scopes and constellations A and B it reads "name and photo, email, your roles
  // in A, B".
  const roles = scopes.includes("roles") && constellations.length > 0;
  return [
    "name and photo",
    ...(scopes.includes("email") ? ["email"] : []),
    ...(roles ? [`your roles in ${constellations.join(", ")}`] : []),
  ].join(", ");
}
