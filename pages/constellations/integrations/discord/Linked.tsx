/*
 * Lays out the page for a constellation that has a bridge: the server, the tables of channels,
 * what goes across and the posts for members. All of it is read from the bridge and the channels
 * handed in, so a change shows once the caller passes a new bridge. The two notices under the
 * server exclude each other: a lost bridge asks for the bot to be added again, and one that isn't
 * lost but has no pairs offers the setup.
 */
import type { ReactNode } from "react";
import type {
  DiscordBridge,
  DiscordChannel,
} from "../../../../bridge/records/constellations/DiscordBridge";
import { monthAndDay } from "../../../chat/basics/times";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { Card, Sections } from "../../../foundation/rows/Section";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { AddToDiscord, Waiting } from "./AddToDiscord";
import { discordApi } from "./bridge";
import { ChangeButton } from "./ChangeButton";
import { GuildPlate } from "./GuildPlate";
import styles from "./Linked.module.css";
import { DISCORD_PAIRS_MAX } from "./pairing";
import { TellMembers } from "./TellMembers";
import { PairTable } from "./table/PairTable";
import type { Arrival } from "./useArrival";
import { useIsChanging } from "./useBridgeChange";
import { WhatCrosses } from "./WhatCrosses";

interface Props {
  bridge: DiscordBridge;
  channels: DiscordChannel[];
  voiceChannels: DiscordChannel[];
  /**
   * Needed only while the bridge is lost, when the bot has to be added again.
   */
  arrival: Arrival;
  onSetUp: () => void;
}

export function Linked({ bridge, channels, voiceChannels, arrival, onSetUp }: Props) {
  // Text and voice pairs count differently below. One voice pair is enough to hide the notice
  // about no channels, but the posts for members need a text pair. The voice table also stays
  // while a voice pair is left, even if voiceChannels is empty, so that the pair can still be
  // reached.
  const { guildName, lost, pairs, voicePairs } = bridge;
  return (
    <div className={styles.page}>
      <Sections>
        <div className={styles.server}>
          <ServerLine bridge={bridge} onSetUp={onSetUp} />
          {lost && (
            <Notice danger action={<AddToDiscord onOpened={arrival.onOpened} />}>
              <p role="alert">
                Nimbro Bridge isn’t in <EmojiText text={guildName} /> any more (someone removed it).
                Add it again to keep bridging.
              </p>
              {arrival.isAwaited && <Waiting />}
            </Notice>
          )}
          {!lost && pairs.length + voicePairs.length === 0 && (
            <Notice
              action={
                <Button small onClick={onSetUp}>
                  Bridge channels
                </Button>
              }
            >
              <p>No channels are bridged yet, so nothing crosses over. Pair one below.</p>
            </Notice>
          )}
        </div>
        <PairTable kind="text" bridge={bridge} channels={channels} pairs={pairs} />
        {voiceChannels.length + voicePairs.length > 0 && (
          <PairTable kind="voice" bridge={bridge} channels={voiceChannels} pairs={voicePairs} />
        )}
        <WhatCrosses settings={bridge.settings} />
        {pairs.length > 0 && <TellMembers />}
      </Sections>
    </div>
  );
}

function ServerLine({ bridge, onSetUp }: Pick<Props, "bridge" | "onSetUp">) {
  const { guildName, connectedAt, connectedBy, pairs } = bridge;
  // Keeps the setup from being opened while a change of the bridge is under way.
  const isChanging = useIsChanging();
  useTimeZone();
  // The space in front belongs to this part, so without connectedBy none is left over before the
  // dot.
  const by = connectedBy ? ` by ${connectedBy.displayName}` : "";
  // Counts text pairs alone: three of them beside two voice pairs read "3 of 10 channels bridged".
  const line = `Connected ${monthAndDay(connectedAt)}${by} · ${pairs.length} of ${DISCORD_PAIRS_MAX} channels bridged`;
  return (
    <Card>
      <Item
        badge={<GuildPlate name={guildName} />}
        name={<EmojiText text={`${guildName} (Discord)`} />}
        actions={
          <>
            <Button small look="quiet" disabled={isChanging} onClick={onSetUp}>
              Set up channels
            </Button>
            <ChangeButton send={discordApi.turnOff}>Turn off</ChangeButton>
          </>
        }
      >
        <p>
          <EmojiText text={line} />
        </p>
      </Item>
    </Card>
  );
}

interface NoticeProps {
  danger?: boolean;
  action: ReactNode;
  children: ReactNode;
}

/**
 * Without danger the attribute is undefined, and React then leaves it out altogether.
 */
const Notice = ({ danger, action, children }: NoticeProps) => (
  <div className={styles.notice} data-danger={danger}>
    <div>{children}</div>
    {action}
  </div>
);
