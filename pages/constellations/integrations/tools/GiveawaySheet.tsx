/*
 * Collects the prize, the number of winners, the length and who can enter, and starts a giveaway
 * with them. The fields live in a draft, while the nebula is picked in `ToolSheet` and joins them
 * only on sending. Unlike a tool with saved settings, the form starts from fixed values.
 */
import { Field } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { NumberField } from "../../../foundation/controls/NumberField";
import { Select } from "../../../foundation/controls/Select";
import { counted } from "../../../foundation/text/counted";
import { useConstellation, useHere } from "../../basics/here";
import { isGiven } from "../../basics/rights";
import { Choice } from "../sheets/Choice";
import styles from "../sheets/pair.module.css";
import { startGiveaway } from "./changes";
import { GIVEAWAY_HOURS, PRIZE_MAX, WINNERS_MAX } from "./limits";
import { ToolSheet, type ToolSheetProps, useToolDraft } from "./ToolSheet";
import type { NewGiveaway } from "./tools";

/**
 * Lengths of a day or more are told in days: 72 hours become 72 / 24 = 3 days. Entries from 24 up
 * must be multiples of 24, or the label would get a fraction.
 */
const LENGTHS = GIVEAWAY_HOURS.map((hours) => ({
  value: hours,
  label: hours < 24 ? counted(hours, "hour") : counted(hours / 24, "day"),
}));

export function GiveawaySheet({ tools: { giveaways }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  const roles = useConstellation((detail) => detail.roles);
  // There is no saved nebula to start from, hence `undefined`. The 72 hours must be among
  // `GIVEAWAY_HOURS`, or the select would have no option for its value.
  const draft = useToolDraft<Omit<NewGiveaway, "nebulaId">>("giveaways", undefined, {
    prize: "",
    winners: 1,
    hours: 72,
    roleId: null,
  });
  const { fields, change } = draft;
  const { prize, winners, hours, roleId } = fields;

  // A prize of spaces alone counts as missing, though the text is sent as typed. An emptied
  // winners field comes as null and is put back to 1. The role is sent as the draft has it, even
  // if it has gone since, because null would mean everyone.
  return (
    <ToolSheet
      {...sheet}
      draft={draft}
      title="Start a giveaway"
      about="Members press Enter; winners are picked at random when it ends and announced in the nebula."
      action="Start giveaway"
      incomplete={!prize.trim()}
      done="The giveaway is up."
      onSend={(nebulaId) =>
        startGiveaway(constellationId, giveaways.enabled, { ...fields, nebulaId })
      }
    >
      <Field
        label="Prize"
        autoComplete="off"
        placeholder="Rocket League Fennec"
        maxLength={PRIZE_MAX}
        value={prize}
        onChange={(prize) => change({ prize })}
      />
      <div className={styles.pair}>
        <Labelled label="Winners">
          {(id) => (
            <NumberField
              id={id}
              min={1}
              max={WINNERS_MAX}
              empty={null}
              value={winners}
              onChange={(next) => change({ winners: next ?? 1 })}
            />
          )}
        </Labelled>
        <Labelled label="Ends in">
          {(id) => (
            <Select
              id={id}
              options={LENGTHS}
              value={hours}
              onChange={(hours) => change({ hours })}
            />
          )}
        </Labelled>
      </div>
      <Choice
        label="Who can enter"
        none="Everyone"
        choices={roles.filter(isGiven).map(({ id, name }) => ({ id, name: `${name} only` }))}
        // One that has gone must not open it to everyone.
        unlisted="a role"
        value={roleId}
        onChange={(roleId) => change({ roleId })}
      />
    </ToolSheet>
  );
}
