/*
 * Runs the media server in this process and meets it with clients built from real WebSocket lines
 * and werift connections. `start` gives a test its server, the list of those reported as gone, and
 * `enter`, which brings in a client and waits for its welcome. Signals from the server end up as
 * short phrases in `news`, and the payloads of sound packets as words in `heard`. Both fill in the
 * background, so the tests wait with `until` before they compare.
 */
import {
  DisconnectReason,
  SignalRequest,
  SignalResponse,
  TrackSource,
  TrackType,
} from "@livekit/protocol";
import { expect, onTestFinished, test } from "vitest";
import {
  DtlsClient,
  MediaStream,
  MediaStreamTrack,
  RTCPeerConnection,
  RtpHeader,
  RtpPacket,
} from "werift";
import { WebSocket } from "ws";
import { until } from "../../tests/until";
import type { MediaServer } from "./MediaServer";
import { startMedia } from "./server";
import { type Seat, tokenFor } from "./token";

type Request = NonNullable<ConstructorParameters<typeof SignalRequest>[0]>["message"];

const ROOM = "call";

// Where a machine is busy, werift greets the other end again before it has read the answer. Then two
// answers come, and it would give the connection up at the second. Browsers pass it over.
const HELLO_VERIFY_REQUEST = 3;
/**
 * Changed on the prototype, so it holds for each DTLS client in this process. The method is taken
 * off its object here, which is why it is called with `this` below.
 */
const { handleFragmentHandshake } = DtlsClient.prototype;
DtlsClient.prototype.handleFragmentHandshake = function (this: DtlsClient, messages) {
  // In flight 1 the client is still waiting for this message and has to get it. In a later flight
  // it is a repeat, and is filtered out while the other messages pass.
  const isGreeting = this.dtls.flight === 1;
  const fresh = messages.filter((one) => isGreeting || one.msg_type !== HELLO_VERIFY_REQUEST);
  return handleFragmentHandshake.call(this, fresh);
};

/** Somebody who speaks the client's protocol, and whose sounds are words. */
function arrive(media: MediaServer, name: string, how: Partial<Seat>) {
  const news: string[] = [];
  // A set, because the tests say a word again and again until it arrives; ten times "hello" counts
  // as one.
  const heard = new Set<string>();
  // One connection for each direction, as the server has them: `up` is offered by the client,
  // `down` by the server.
  const up = new RTCPeerConnection({ iceServers: [] });
  const down = new RTCPeerConnection({ iceServers: [] });
  const voice = new MediaStreamTrack({ kind: "audio" });
  const line = new WebSocket(
    `${media.url}/rtc?access_token=${tokenFor({ room: ROOM, identity: name, name, ...how })}`,
  );
  const ask = (message: Request) => line.send(new SignalRequest({ message }).toBinary());
  onTestFinished(async () => {
    line.terminate();
    await Promise.all([up.close(), down.close()]);
  });

  down.onTrack.subscribe((track) =>
    track.onReceiveRtp.subscribe(({ payload }) => void heard.add(payload.toString())),
  );
  line.on("message", async (data: Buffer) => {
    const { message } = SignalResponse.fromBinary(data);
    const { case: kind, value } = message;
    // With sol and ana in the room this gives "met sol ana", in an empty room just "met". So even
    // the first to come has some news, which `enter` waits for.
    if (kind === "join")
      news.push(["met", ...value.otherParticipants.map((p) => p.name)].join(" "));
    if (kind === "leave") news.push(`out: ${DisconnectReason[value.reason]}`);
    if (kind === "subscriptionPermissionUpdate") news.push(value.allowed ? "allowed" : "barred");
    if (kind === "speakersChanged")
      for (const { active } of value.speakers) news.push(active ? "speech" : "silence");
    if (kind === "answer") await up.setRemoteDescription({ type: "answer", sdp: value.sdp });
    if (kind === "offer") {
      await down.setRemoteDescription({ type: "offer", sdp: value.sdp });
      await down.setLocalDescription(await down.createAnswer());
      // The server holds back its next offer until this answer is in, so without it no later track
      // would arrive.
      ask({ case: "answer", value: { type: "answer", sdp: down.localDescription?.sdp } });
    }
  });

  async function speakUp(): Promise<void> {
    const streams = [new MediaStream()];
    // The server matches the arriving track to the "addTrack" request by this id, so the request
    // has to carry the sender's own and go out before the offer.
    const cid = up.addTransceiver(voice, { direction: "sendonly", streams }).sender.trackId;
    const { AUDIO: type } = TrackType;
    ask({ case: "addTrack", value: { cid, type, source: TrackSource.MICROPHONE } });
    await up.setLocalDescription(await up.createOffer());
    ask({ case: "offer", value: { type: "offer", sdp: up.localDescription?.sdp } });
  }
  let sequenceNumber = 0;
  function say(word: string): void {
    sequenceNumber += 1;
    // Each word counts as 960 ticks of the 48000 Hz clock, or 20 ms: the third word has number 3
    // and timestamp 2880.
    const header = new RtpHeader({ sequenceNumber, timestamp: sequenceNumber * 960 });
    voice.writeRtp(new RtpPacket(header, Buffer.from(word)));
  }
  return { news, heard, ask, speakUp, say };
}

async function start() {
  const left: string[] = [];
  // Closing the server reports nobody, so `left` holds only what happened during the test.
  const media = await startMedia({ onLeft: (_room, identity) => left.push(identity) });
  onTestFinished(media.close);
  const enter = async (name: string, how: Partial<Seat> = {}) => {
    const person = arrive(media, name, how);
    await until(() => expect(person.news).not.toEqual([]));
    return person;
  };
  return { media, left, enter };
}

test("a person is in a room once, and only who is really gone has left", async () => {
  const { media, left, enter } = await start();
  media.seat({ room: ROOM, identity: "sol", name: "sol" });
  const older = await enter("ana");
  const newer = await enter("ana");
  const ben = await enter("ben");
  // The second ana replaces the first, who is told why. It is no departure, though, so `left` is
  // still empty below.
  await until(() => expect(older.news).toEqual(["met sol", "out: DUPLICATE_IDENTITY"]));
  expect([newer.news, ben.news]).toEqual([["met sol"], ["met sol ana"]]);
  expect([media.peopleIn(ROOM), left]).toEqual([["sol", "ana", "ben"], []]);

  media.speak(ROOM, ["sol"]);
  media.speak(ROOM, []);
  await until(() => expect(ben.news).toEqual(["met sol ana", "speech", "silence"]));

  media.remove(ROOM, "ana");
  await until(() => expect(newer.news).toContain("out: PARTICIPANT_REMOVED"));
  media.end(ROOM);
  await until(() => expect(ben.news).toContain("out: ROOM_DELETED"));
  // The order is that of leaving: ana was removed first, then the end of the room took sol and ben
  // in the order in which they had entered. Sol has no browser but is reported all the same.
  expect([media.peopleIn(ROOM), left]).toEqual([[], ["ana", "sol", "ben"]]);
});

test("only those whom a speaker permits hear them, newcomers included", async () => {
  const { enter } = await start();
  const ana = await enter("ana");
  const ben = await enter("ben");
  const cy = await enter("cy");
  // The word is said anew at each try, since packets sent before a listener's connection is ready
  // are lost.
  const sayUntil = (word: string, ...people: (typeof ana)[]) =>
    until(() => {
      ana.say(word);
      for (const person of people) expect(person.heard).toContain(word);
    });
  await ana.speakUp();
  await sayUntil("hello", ben, cy);

  const trackPermissions = [{ participantIdentity: "cy", allTracks: true }];
  ana.ask({ case: "subscriptionPermission", value: { allParticipants: false, trackPermissions } });
  // Ben's notice shows that the server has taken the new permission, so "psst" can't slip out
  // under the old one.
  await until(() => expect(ben.news).toContain("barred"));
  const dee = await enter("dee");
  await sayUntil("psst", cy);
  ana.ask({ case: "subscriptionPermission", value: { allParticipants: true } });
  await sayUntil("all again", ben, cy, dee);
  // Whole lists are compared, to show what was not heard: "psst" is missing for both, and dee came
  // too late for "hello".
  expect([ben, dee].map((person) => [...person.heard])).toEqual([
    ["hello", "all again"],
    ["all again"],
  ]);
});

test("who only listens, or is hidden, hears the others and is heard by nobody", async () => {
  const { enter } = await start();
  const ana = await enter("ana");
  const ben = await enter("ben", { onlyListens: true });
  const cy = await enter("cy", { hidden: true });
  for (const person of [ana, ben, cy]) await person.speakUp();
  // All three say the same word in each round, so one word in each set is enough. The server
  // passes over "addTrack" from ben and cy, so their packets have no publication to travel by and
  // ana's set stays empty.
  await until(() => {
    for (const person of [ben, cy, ana]) person.say("hello");
    expect([ben.heard.size, cy.heard.size]).toEqual([1, 1]);
  });
  expect(ana.heard.size).toBe(0);
});
