// What a browser sends: its sounds and pictures, and its data.
import {
  type Extensions,
  RTCRtpHeaderExtensionParameters,
  type RTCRtpTransceiver,
  RTP_EXTENSION_URI,
  type RtpPacket,
  rtpHeaderExtensionsParser,
} from "werift";
import { createPeer } from "./peer";
import { withOneSize, withOwnNames, withRestingSections } from "./sdp";

export interface Source {
  /** What the browser calls it. */
  cid: string;
  /**
   * Set by whoever takes the source. Packets that come before then are dropped.
   */
  onPacket?: (packet: RtpPacket, extensions: Extensions) => void;
  askForPicture(): void;
  /** For one that no browser ends. */
  end?(): void;
}

interface Handlers {
  onSource(source: Source): void;
  onSourceEnd(source: Source): void;
  onData(channel: string, data: Buffer): void;
}

const extension = (name: keyof typeof RTP_EXTENSION_URI) =>
  new RTCRtpHeaderExtensionParameters({ uri: RTP_EXTENSION_URI[name] });

function sourceOf({ receiver, kind }: RTCRtpTransceiver): Source {
  const source: Source = {
    cid: receiver.remoteTrackId ?? "",
    askForPicture() {
      if (kind === "audio") return;
      // One track can arrive as several streams, one for each size, so a new whole picture is
      // asked of every one.
      for (const ssrc of Object.keys(receiver.trackBySSRC)) void receiver.sendRtcpPLI(Number(ssrc));
    },
  };
  receiver.track.onReceiveRtp.subscribe((packet, extensions) =>
    source.onPacket?.(packet, extensions ?? {}),
  );
  return source;
}

export function createUpstream({ onSource, onSourceEnd, onData }: Handlers) {
  const peer = createPeer({
    audio: [extension("sdesMid"), extension("audioLevelIndication")],
    video: [extension("sdesMid")],
  });
  const sources = new Map<RTCRtpTransceiver, Source>();
  // The stream numbers that are settled, so that the header extensions are parsed again only for
  // streams not yet matched to a section.
  const known = new Set<number>();

  // Otherwise the next section to come would take the place of one at rest.
  peer.onRemoteTransceiverAdded.subscribe((transceiver) => {
    transceiver.usedForSender = true;
  });

  peer.onDataChannel.subscribe((channel) => {
    // Text messages arrive as strings and are passed over; only binary data goes on.
    channel.onMessage.subscribe((data) => Buffer.isBuffer(data) && onData(channel.label, data));
  });

  /** Pictures come in several sizes, so their offer does not tell which packets are theirs. */
  function learn(packet: RtpPacket): void {
    const { ssrc, extensions } = packet.header;
    if (known.has(ssrc)) return;
    const read = rtpHeaderExtensionsParser(extensions, peer.extIdUriMap);
    const mid = read[RTP_EXTENSION_URI.sdesMid];
    const receiver = peer.getTransceivers().find((one) => one.mid === mid)?.receiver;
    // The stream stays unknown, so its next packet tries again.
    if (!receiver) return;
    known.add(ssrc);
    if (receiver.trackBySSRC[ssrc]) return;
    receiver.trackBySSRC[ssrc] = receiver.track;
    // This packet came before its stream had a track, so it is handed over by hand; later ones
    // find their way through trackBySSRC.
    receiver.handleRtpBySsrc(packet, read);
  }

  // Compares the sections with the sources already announced, so each begins and ends once however
  // many offers repeat it. "recvonly" is this side's view: the browser sends and nothing goes
  // back. A section that rests and wakes again gets a fresh source.
  function follow(): void {
    for (const transceiver of peer.getTransceivers()) {
      const source = sources.get(transceiver);
      const isOn = transceiver.currentDirection === "recvonly";
      if (isOn && !source) {
        const begun = sourceOf(transceiver);
        sources.set(transceiver, begun);
        onSource(begun);
      } else if (!isOn && source) {
        sources.delete(transceiver);
        onSourceEnd(source);
      }
    }
  }

  return {
    async answer(offer: string): Promise<string> {
      // Has to be read before the offer is set, for afterwards there is a remote description every
      // time. It keeps learn from being subscribed again with each new offer.
      const isFirst = !peer.remoteDescription;
      await peer.setRemoteDescription({ type: "offer", sdp: withOneSize(offer) });
      if (isFirst) for (const line of peer.dtlsTransports) line.onRtp.subscribe(learn);
      await peer.setLocalDescription(await peer.createAnswer());
      // Only after the answer is set do the sections have their current direction, which follow
      // reads.
      follow();
      return withRestingSections(withOwnNames(peer.localDescription?.sdp ?? "", offer));
    },

    close: () => peer.close(),
  };
}
