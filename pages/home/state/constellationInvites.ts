// Those who invite me to a constellation while I am here.
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import type { ConstellationInvite } from "../../../bridge/records/constellations/Constellation";
import { NOTIFICATION_LIMITS } from "../../../bridge/records/NotificationRequest";
import { memberCountLabel } from "../../chat/basics/titles";
import { useInvites } from "../../constellations/basics/lists/lists";
import { shouldNotify } from "../../desktop/basics/gate";
import { notify } from "../../desktop/basics/notify";
import { sessionStore } from "../../foundation/answers/session";
import { playSound } from "../../foundation/sounds/playback";
import { firstName } from "../../people/basics/names";
import { isRestricted } from "./account";

const WAITING_MAX = 4;

/** The oldest is shown, the others wait. */
export const useNewInvites = sessionStore((): readonly ConstellationInvite[] => []);

export const closeInvite = (id: string) =>
  useNewInvites.setState((invites) => invites.filter((invite) => invite.id !== id), true);

function notifyOf({ id, by, name, memberCount }: ConstellationInvite): void {
  const request = {
    key: `cxinvite:${id}`.slice(0, NOTIFICATION_LIMITS.key),
    conversationId: null,
    title: `${firstName(by)} invited you to ${name}`,
    body: memberCountLabel(memberCount),
    rich: {
      kind: "invite" as const,
      attribution: "Nimbro · Constellation invite",
      buttons: [
        { id: "open" as const, label: "Open" },
        { id: "not-now" as const, label: "Not now" },
      ],
    },
  };
  void notify(request, by);
}

export function onInvited({ invite }: AppEventOf<"constellation:invited">): void {
  if (isRestricted()) return;
  playSound("friendRequest");
  if (shouldNotify()) notifyOf(invite);
  const isOther = (each: ConstellationInvite) => each.constellationId !== invite.constellationId;
  useNewInvites.setState(
    (invites) => [...invites.filter(isOther), invite].slice(-WAITING_MAX),
    true,
  );
}

/** I may also answer one on the dashboard, or on another computer. */
export const startClosingAnswered = () =>
  useInvites.subscribe((waiting, before) => {
    for (const { id } of before) if (!waiting.some((each) => each.id === id)) closeInvite(id);
  });
