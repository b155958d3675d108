// What a browser gets of the others.
import { MediaStream, type RTCRtpTransceiver, type RtpPacket } from "werift";
import { createPeer } from "./peer";
import { withRestingSections } from "./sdp";

export interface Line {
  pass(packet: RtpPacket): void;
  end(): void;
}

interface LineOptions {
  kind: "audio" | "video";
  /** By which the client knows whose track it is, and which. */
  name: string;
  /** The browser can't draw anything until a whole picture comes. */
  onPictureNeeded(): void;
}

export function createDownstream(sendOffer: (sdp: string, id: number) => void) {
  const peer = createPeer();
  const channels = new Map(
    [
      peer.createDataChannel("_reliable", { ordered: true }),
      peer.createDataChannel("_lossy", { ordered: false, maxRetransmits: 0 }),
    ].map((channel) => [channel.label, channel]),
  );
  const fresh = new Set<() => void>();
  let offers = 0;
  let isOut = false;
  let isStale = false;
  let isClosed = false;

  function askForPictures(): void {
    if (peer.connectionState !== "connected") return;
    for (const ask of fresh) ask();
    fresh.clear();
  }
  peer.connectionStateChange.subscribe(askForPictures);

  /** One offer at a time: what changes meanwhile goes into the next. */
  async function offer(): Promise<void> {
    isStale = isOut;
    if (isOut || isClosed) return;
    isOut = true;
    await peer.setLocalDescription(await peer.createOffer());
    offers += 1;
    sendOffer(withRestingSections(peer.localDescription?.sdp ?? ""), offers);
  }
  const renew = () => void offer().catch(() => {});

  function lineOn(transceiver: RTCRtpTransceiver, onPictureNeeded: () => void): Line {
    const { sender } = transceiver;
    sender.onPictureLossIndication.subscribe(onPictureNeeded);
    fresh.add(onPictureNeeded);
    return {
      pass(packet) {
        const copy = packet.clone();
        copy.header.extensions = [];
        void sender.sendRtp(copy).catch(() => {});
      },
      end() {
        fresh.delete(onPictureNeeded);
        if (isClosed) return;
        peer.removeTrack(sender);
        renew();
      },
    };
  }

  return {
    start: renew,

    add({ kind, name, onPictureNeeded }: LineOptions): Line {
      const streams = [new MediaStream({ id: name })];
      const transceiver = peer.addTransceiver(kind, { direction: "sendonly", streams });
      // Otherwise the next one takes its place once it rests, a picture that of a sound too.
      transceiver.usedForSender = true;
      renew();
      return lineOn(transceiver, onPictureNeeded);
    },

    async takeAnswer(sdp: string): Promise<void> {
      await peer.setRemoteDescription({ type: "answer", sdp });
      isOut = false;
      askForPictures();
      if (isStale) await offer();
    },

    send(channel: string, data: Buffer): void {
      if (peer.connectionState === "connected") channels.get(channel)?.send(data);
    },

    close(): Promise<void> {
      isClosed = true;
      return peer.close();
    },
  };
}

export type Downstream = ReturnType<typeof createDownstream>;
