/*
 * Keeps the people of one room and carries news, tracks and data between them. Whatever changes
 * who is here or what they publish first updates the shared set of members and their publications,
 * then tells the others, and opens or ends views to match. The speakers are kept beside this, fed
 * by the packets of published tracks or set by hand for those without a browser. `part` undoes all
 * that ties a member to the room, and both ways out, leaving and being replaced, go through it.
 */
import {
  DataPacket,
  DisconnectReason,
  type SubscriptionPermission,
  TrackSource,
} from "@livekit/protocol";
import type { Member, Publication } from "./Member";
import { goneNewsOf, leaveWith, newsOf, type Signal, welcome } from "./signals";
import { createSpeakers } from "./speakers";
import type { Source } from "./upstream";
import { endViews, passOn, updateView } from "./views";

/**
 * A packet of the kind "user" can name its receivers in two places, and both count: "ana" in one
 * and "ben" in the other reach both.
 */
const receiversOf = ({ destinationIdentities, value }: DataPacket) =>
  value.case === "user"
    ? [...destinationIdentities, ...value.value.destinationIdentities]
    : destinationIdentities;

interface Handlers {
  onEntered(identity: string): void;
  onLeft(identity: string): void;
}

export function createRoom(name: string, { onEntered, onLeft }: Handlers) {
  const members = new Set<Member>();
  const find = (identity: string) => [...members].find((member) => member.identity === identity);

  function tellAll(signal: Signal, except?: Member): void {
    for (const member of members) if (member !== except) member.browser?.tell(signal);
  }
  function tellOf(member: Member): void {
    if (!member.hidden) tellAll(newsOf(member), member);
  }

  const speakers = createSpeakers(tellAll);

  // By default everybody's view of the owner's publications is brought up to date; `enter` passes
  // just the newcomer. Nobody gets a view of their own.
  function updateViews(owner: Member, viewers: Iterable<Member> = members): void {
    for (const publication of owner.published.values())
      for (const viewer of viewers) if (viewer !== owner) updateView(owner, publication, viewer);
  }

  /** Takes somebody out of the room; false when they were not in it. */
  function part(member: Member): boolean {
    // Deleting comes first, so that the news below goes only to those who stay, and a second call
    // stops here.
    if (!members.delete(member)) return false;
    speakers.stop(member);
    for (const publication of member.published.values()) endViews(publication);
    // The views that the leaver had of others are only forgotten, not ended, as both callers close
    // the leaver's browser next.
    for (const other of members)
      for (const { views } of other.published.values()) views.delete(member);
    if (!member.hidden) tellAll(goneNewsOf(member));
    return true;
  }

  // May be called more than once for the same member, as the closing of the line calls it again.
  // `onLeft` runs only the first time.
  function leave(member: Member, last?: Signal): void {
    const wasIn = part(member);
    member.browser?.close(last);
    if (wasIn) onLeft(member.identity);
  }

  function mute(member: Member, sid: string, muted: boolean): void {
    const publication = member.published.get(sid);
    if (!publication) return;
    publication.info.muted = muted;
    if (muted && publication.info.source === TrackSource.MICROPHONE) speakers.stop(member);
    // Before the track is on, the change just stays in `info`.
    if (publication.isOn) tellOf(member);
  }

  return {
    members,
    find,
    leave,

    enter(member: Member): void {
      const older = find(member.identity);
      if (older) {
        // Not `leave`, because the person is still here on a newer line and `onLeft` must not
        // report them.
        part(older);
        older.browser?.close(leaveWith({ reason: DisconnectReason.DUPLICATE_IDENTITY }));
      }
      // Sent before the member is added, so that the list of others doesn't contain the newcomer.
      member.browser?.tell(welcome(name, member, members));
      members.add(member);
      tellOf(member);
      // This opens the others' tracks to the newcomer. The newcomer's own are opened to the others
      // by `publish`.
      for (const other of members) if (other !== member) updateViews(other, [member]);
      if (member.browser) speakers.tellNewcomer(member.browser.tell);
      onEntered(member.identity);
    },

    publish(member: Member, publication: Publication, source: Source): void {
      publication.source = source;
      publication.isOn = true;
      // The sound of a shared screen is passed on but doesn't make its owner a speaker.
      const isHeard = publication.info.source !== TrackSource.SCREEN_SHARE_AUDIO;
      source.onPacket = (packet, extensions) => {
        if (isHeard) speakers.hear(member, extensions);
        passOn(publication, packet);
      };
      tellOf(member);
      updateViews(member);
    },

    unpublish(member: Member, publication: Publication): void {
      // Removed before the others are told, so that the news no longer has it.
      member.published.delete(publication.info.sid);
      tellOf(member);
      endViews(publication);
    },

    mute,

    /** Tells those seated without a browser for them; a browser tells of it by itself. */
    silence(member: Member): void {
      for (const { info } of member.published.values()) {
        if (info.source !== TrackSource.MICROPHONE) continue;
        const { sid } = info;
        if (member.browser) member.browser.tell({ case: "mute", value: { sid, muted: true } });
        else mute(member, sid, true);
      }
    },

    permit(member: Member, permission: SubscriptionPermission): void {
      member.permission = permission;
      updateViews(member);
    },

    wish(viewer: Member, sids: readonly string[], wish: Parameters<typeof updateView>[3]): void {
      // Ids that nobody here publishes, or that are the viewer's own, are passed over.
      for (const owner of members)
        for (const publication of owner.published.values())
          if (owner !== viewer && sids.includes(publication.info.sid))
            updateView(owner, publication, viewer, wish);
    },

    send(member: Member, channel: string, data: Buffer): void {
      if (member.onlyListens) return;
      const packet = DataPacket.fromBinary(data);
      const to = receiversOf(packet);
      // The sender is written in by the room, over whatever the packet claimed.
      packet.participantIdentity = member.identity;
      packet.participantSid = member.sid;
      const bytes = Buffer.from(packet.toBinary());
      // No receivers named means everybody but the sender; with only "ben" named, ben alone gets
      // it. Members without a browser are skipped.
      for (const other of members)
        if (other !== member && (to.length === 0 || to.includes(other.identity)))
          other.browser?.downstream.send(channel, bytes);
    },

    speak: (identities: readonly string[]) =>
      speakers.set(
        [...members].filter(({ browser }) => !browser),
        identities,
      ),
  };
}

export type Room = ReturnType<typeof createRoom>;
