/*
 * Draws the verification levels and, if there are such roles, the ones that skip it. Both parts
 * read the safety they are given but write in two ways: a level is a plain value and goes through
 * onChange, while a role is a step on the present list and goes straight to changeSafety.
 */
import { useId } from "react";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { Card, Section, SmallPrint } from "../../../../foundation/rows/Section";
import { toggled } from "../../../../foundation/toggled";
import { useConstellation, useHere } from "../../../basics/here";
import { gateRoles } from "../../../basics/nebulas/gates";
import { VERIFICATION_LEVELS } from "../../basics/nightWatch/choices";
import { changeSafety, type SafetyProps } from "./safetySettings";
import styles from "./Verification.module.css";

export function Verification({ safety, canChange, onChange }: SafetyProps) {
  // One id names the radio group and begins the id of each description, so neither clashes with
  // another group in the document.
  const name = useId();
  const { constellationId } = useHere();
  const roles = gateRoles({ roles: useConstellation((detail) => detail.roles) });

  // Starts from the list at the time the step runs, not from the one drawn. Ticking Frog and Newt
  // quickly thus sends ["Frog"] and then ["Frog", "Newt"]; built on the drawn list, the second
  // could lose Frog. isFree says which way to go instead of flipping, since the step runs once to
  // show and again to send.
  const skip = (roleId: string, isFree: boolean) =>
    changeSafety(constellationId, ({ verificationSkipRoles: now }) => ({
      verificationSkipRoles: toggled(now, roleId, isFree),
    }));

  return (
    <Section title="Verification level" about="Who can post or react">
      <Card>
        <fieldset aria-label="Verification level" disabled={!canChange} className={styles.levels}>
          {VERIFICATION_LEVELS.map(({ id, name: level, what }) => (
            <label key={id}>
              <input
                type="radio"
                name={name}
                aria-label={level}
                aria-describedby={`${name}-${id}`}
                checked={safety.verification === id}
                onChange={() => onChange({ verification: id })}
              />
              <span>
                <b>{level}</b>
                <small id={`${name}-${id}`}>{what}</small>
              </span>
            </label>
          ))}
        </fieldset>
        {roles.length > 0 && (
          <fieldset disabled={!canChange} className={styles.roles}>
            <legend>Roles that skip it</legend>
            {roles.map((role) => (
              <Checkbox
                key={role.id}
                checked={safety.verificationSkipRoles.includes(role.id)}
                onChange={(isFree) => skip(role.id, isFree)}
              >
                <EmojiText text={role.name} />
              </Checkbox>
            ))}
          </fieldset>
        )}
      </Card>
      <SmallPrint>
        People who don’t meet it can read, and see “Confirm your email to chat” or when they can.
        Moderators always can.
      </SmallPrint>
    </Section>
  );
}
