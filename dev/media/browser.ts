// A browser that has come to a room, and what it asks for.
import { SignalRequest, TrackInfo, TrackType } from "@livekit/protocol";
import type { WebSocket } from "ws";
import { createDownstream } from "./downstream";
import type { Member } from "./Member";
import type { Room } from "./room";
import { nextSid, seatAt } from "./seats";
import { encode, type Signal } from "./signals";
import type { Seat } from "./token";
import { createUpstream } from "./upstream";

type Request = SignalRequest["message"];

export function letIn(room: Room, seat: Seat, line: WebSocket, takesAll: boolean): void {
  // The empty callback takes the error of a send that comes too late, when the line has already
  // closed.
  const tell = (signal: Signal) => line.send(encode(signal), () => {});

  /** What was asked before somebody left may come to its end after. */
  const isHere = () => room.members.has(member);
  // Work still under way when somebody leaves may fail on connections that are closed by then, so
  // only errors of those still here are printed.
  function complain(error: unknown): void {
    if (isHere()) console.error(`media: ${seat.identity}:`, error);
  }

  const downstream = createDownstream((sdp, id) =>
    tell({ case: "offer", value: { type: "offer", sdp, id } }),
  );
  // These callbacks use `member`, which is declared further down, so none may run before this
  // function has got that far.
  const upstream = createUpstream({
    onSource(source) {
      const published = [...member.published.values()];
      // The request "addTrack" has to be taken before the source arrives, since it leaves the
      // publication that is looked up here. One that is already on keeps the source it has.
      const publication = published.find(({ cid, isOn }) => cid === source.cid && !isOn);
      if (publication && isHere()) room.publish(member, publication, source);
    },
    onSourceEnd(source) {
      const published = [...member.published.values()];
      const publication = published.find((one) => one.source === source);
      if (publication) room.unpublish(member, publication);
    },
    onData(channel, data) {
      try {
        room.send(member, channel, data);
      } catch (error) {
        complain(error);
      }
    },
  });

  const member: Member = {
    ...seatAt(seat),
    browser: {
      takesAll,
      tell,
      downstream,
      // With a last word the line closes by handshake, so that the word still goes out; without
      // one it is torn down at once. The "close" event then calls `room.leave` again, which finds
      // nobody to take out and reports nothing.
      close(last) {
        if (last) {
          tell(last);
          line.close();
        } else line.terminate();
        for (const end of [upstream, downstream]) end.close().catch(() => {});
      },
    },
  };

  async function take({ case: name, value }: Request): Promise<void> {
    if (!isHere()) return;
    switch (name) {
      case "ping":
        return tell({ case: "pong", value: BigInt(Date.now()) });
      case "pingReq": {
        const timestamp = BigInt(Date.now());
        return tell({ case: "pongResp", value: { lastPingTimestamp: value.timestamp, timestamp } });
      }
      case "addTrack": {
        if (member.onlyListens) return;
        const { cid, type, name, muted, width, height, source, layers, stream } = value;
        const mimeType = type === TrackType.VIDEO ? "video/VP8" : "audio/opus";
        const sid = nextSid("TR");
        const about = { sid, type, name, muted, width, height, source, layers, stream, mimeType };
        const info = new TrackInfo(about);
        // Kept but not yet on: `onSource` publishes it when a source with the same `cid` comes.
        member.published.set(sid, { info, cid, isOn: false, views: new Map() });
        return tell({ case: "trackPublished", value: { cid, track: info } });
      }
      case "mute":
        return room.mute(member, value.sid, value.muted);
      case "offer": {
        const sdp = await upstream.answer(value.sdp);
        return tell({ case: "answer", value: { type: "answer", sdp, id: value.id } });
      }
      case "answer":
        return downstream.takeAnswer(value.sdp);
      case "subscriptionPermission":
        return room.permit(member, value);
      case "subscription":
        return room.wish(member, value.trackSids, { isWanted: value.subscribe });
      case "trackSetting":
        return room.wish(member, value.trackSids, { isPaused: value.disabled });
      case "leave":
        return room.leave(member);
    }
  }

  // Requests are taken one after another, so an "offer" waits for the "addTrack" before it.
  // Decoding happens inside the chain and each link has its own catch, so a broken message is
  // complained of and the next one is still taken.
  let taken = Promise.resolve();
  line.on("message", (data: Buffer) => {
    taken = taken.then(() => take(SignalRequest.fromBinary(data).message)).catch(complain);
  });
  // Without a listener an "error" event would end the process. The "close" that follows does the
  // work.
  line.on("error", () => {});
  line.on("close", () => room.leave(member));

  // Entering sends the welcome first, so the first offer comes after it. That offer is made even
  // when nobody publishes, because the data channels need it too.
  room.enter(member);
  downstream.start();
}
