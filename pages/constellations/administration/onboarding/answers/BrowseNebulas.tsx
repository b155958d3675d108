import { useState } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { Card, Empty, Section, SmallPrint } from "../../../../foundation/rows/Section";
import { SwitchRow } from "../../../../foundation/rows/SwitchRow";
import { showToast } from "../../../../foundation/toast";
import { toggled } from "../../../../foundation/toggled";
import { api } from "../../../basics/client";
import { sendChange } from "../../../basics/detailChanges";
import type { Detail } from "../../../basics/details";
import { useConstellation, useHere } from "../../../basics/here";
import { StarIcon } from "../../../basics/icons";
import { findMyRoles, pickableIn, useMyRoles } from "../../../basics/myRoles";
import { memberOf } from "../../../basics/rights";
import { adminApi } from "../../basics/adminApi";
import { roomsOf } from "../rooms";

interface Row {
  key: string;
  name: string;
  about: string;
  /** Undefined until it is known. */
  on: boolean | undefined;
  flip: (on: boolean) => Promise<unknown>;
}

/** What opens a nebula: an answer where one gives the role, else the role by itself. */
function comesWith({ onboarding, roles }: Detail, roleId: string): string {
  const answer = onboarding?.questions
    .flatMap(({ answers }) => answers)
    .find(({ roleIds }) => roleIds.includes(roleId));
  if (answer) return `Comes with the ${answer.label} answer`;
  return `Comes with the ${roles.find(({ id }) => id === roleId)?.name ?? ""} role`;
}

/** Those that I can show and hide for myself. */
export function BrowseNebulas() {
  const { constellationId, me } = useHere();
  const detail = useConstellation((each) => each);
  const held = useMyRoles();
  const [busy, run] = useBusy();
  const [flipped, setFlipped] = useState("");

  /** Beside the roles that I hold when it is sent: of a large constellation the list may not tell them. */
  async function takeRole(roleId: string, on: boolean): Promise<void> {
    const listedIn = ({ members }: Detail) => memberOf(members, me.id)?.roleIds;
    const known = listedIn(detail) ?? (await findMyRoles(constellationId, me, showToast));
    if (!known) return;
    await sendChange(constellationId, ({ detail: newest }) => {
      const mine = (newest && listedIn(newest)) ?? known;
      const pickable = pickableIn(newest ?? detail).map(({ id }) => id);
      const picked = mine.filter((id) => pickable.includes(id));
      return api.myRoles(constellationId, toggled(picked, roleId, on));
    });
  }

  const rows: Row[] = [
    ...Object.entries(detail.unlocks).flatMap(([roleId, names]) =>
      [...new Set(names)].map((name) => ({
        key: `${roleId} ${name}`,
        name: name.replace(/^#/, ""),
        about: comesWith(detail, roleId),
        on: held?.includes(roleId),
        flip: (on: boolean) => takeRole(roleId, on),
      })),
    ),
    ...roomsOf(detail)
      .filter(({ optional }) => optional)
      .map(({ id, name }) => ({
        key: id,
        name,
        about: "Optional for everyone",
        on: detail.nebulas.some((nebula) => nebula.id === id),
        flip: (on: boolean) =>
          sendChange(constellationId, () => adminApi.showNebula(constellationId, id, on)),
      })),
  ];

  return (
    <Section title="Browse nebulas">
      {rows.length === 0 && <Empty>You see every nebula already.</Empty>}
      {rows.length > 0 && (
        <Card>
          {rows.map(({ key, name, about, on, flip }) => (
            <SwitchRow
              key={key}
              label={
                <>
                  <StarIcon size={12} />
                  <EmojiText text={name} />
                </>
              }
              about={<EmojiText text={about} />}
              on={on}
              disabled={busy}
              busy={busy && key === flipped}
              onChange={(next) => {
                setFlipped(key);
                void run(() => flip(next));
              }}
            />
          ))}
        </Card>
      )}
      <SmallPrint>
        Hiding a nebula only hides it for you. Nebulas limited to roles (staff, tickets) never show
        here.
      </SmallPrint>
    </Section>
  );
}
