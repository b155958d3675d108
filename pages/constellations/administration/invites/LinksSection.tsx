import { useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Labelled } from "../../../foundation/controls/Labelled";
import { NumberField } from "../../../foundation/controls/NumberField";
import { Select } from "../../../foundation/controls/Select";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
import { formatWith } from "../../../foundation/time/formatWith";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { showToast } from "../../../foundation/toast";
import { useBriefly } from "../../../foundation/useBriefly";
import { firstName } from "../../../people/basics/names";
import { LINK_LIFETIMES, LINK_USES_MAX, type LinkLifetime } from "../../basics/choices";
import { useHere } from "../../basics/here";
import { constellationLink, constellationLinkUrl } from "../../basics/ways/inviteCodes";
import { useQuietCopy } from "../basics/pageCopy";
import styles from "./invites.module.css";
import { type InviteLink, linksCopy, makeLink, turnOff } from "./links";

const COPIED_MS = 1500;

const LIFETIME_OPTIONS = LINK_LIFETIMES.map(({ id, name }) => ({ value: id, label: name }));

const dayOf = formatWith({ month: "short", day: "numeric" });

/** "3 used of 10 · works until Mar 5 · by Milo". */
function linkLine({ uses, maxUses, expiresAt, createdBy }: InviteLink): string {
  const used = `${uses} used${maxUses === null ? "" : ` of ${maxUses}`}`;
  const end = expiresAt ? `works until ${dayOf(expiresAt)}` : "never expires";
  return [used, end, createdBy && `by ${firstName(createdBy)}`].filter(Boolean).join(" · ");
}

export function LinksSection() {
  const { constellationId } = useHere();
  const links = useQuietCopy(linksCopy)?.links;
  const [lifetime, setLifetime] = useState<LinkLifetime>("7d");
  const [maxUses, setMaxUses] = useState<number | null>(null);
  const [copiedId, showCopied] = useBriefly<string>(COPIED_MS);
  const [busy, once] = useBusy();
  useTimeZone();

  const copy = ({ id, code }: InviteLink) =>
    navigator.clipboard.writeText(constellationLinkUrl(code)).then(
      () => showCopied(id),
      () => showToast("Couldn't copy the link."),
    );

  const make = () =>
    once(async (isWanted) => {
      const link = await makeLink(constellationId, { lifetime, maxUses });
      // Whoever has gone on may have copied something else.
      if (link && isWanted()) await copy(link);
    });

  return (
    <Section title="Invite links">
      {/* The focus comes here when a link has gone. */}
      <fieldset aria-label="Invite links" tabIndex={-1} className={styles.links}>
        <div className={styles.wish}>
          <Labelled label="Works for">
            {(id) => (
              <Select id={id} options={LIFETIME_OPTIONS} value={lifetime} onChange={setLifetime} />
            )}
          </Labelled>
          <Labelled label="Max uses">
            {(id) => (
              <NumberField
                id={id}
                placeholder="No limit"
                min={1}
                max={LINK_USES_MAX}
                empty={null}
                value={maxUses}
                onChange={setMaxUses}
              />
            )}
          </Labelled>
          <Button disabled={busy} aria-busy={busy} onClick={make}>
            Make a link
          </Button>
        </div>
        {links?.length === 0 && <Empty>No working links. Make one to share anywhere.</Empty>}
        {links && links.length > 0 && (
          <CardList>
            {links.map((link) => (
              <li key={link.id}>
                <LinkItem link={link} isCopied={link.id === copiedId} onCopy={() => copy(link)} />
              </li>
            ))}
          </CardList>
        )}
      </fieldset>
    </Section>
  );
}

interface Props {
  link: InviteLink;
  isCopied: boolean;
  onCopy: () => void;
}

function LinkItem({ link, isCopied, onCopy }: Props) {
  const { constellationId } = useHere();
  const { once, busy } = useOnce();
  const address = constellationLink(link.code);

  return (
    <Item
      name={address}
      actions={
        <>
          <Button
            small
            look="quiet"
            aria-label={`${isCopied ? "Copied" : "Copy"} ${address}`}
            onClick={onCopy}
          >
            {isCopied ? "Copied" : "Copy"}
          </Button>
          <Button
            small
            look="wary"
            aria-label={`Turn off ${address}`}
            {...once(() => turnOff(constellationId, link.id))}
            aria-busy={busy}
          >
            Turn off
          </Button>
        </>
      }
    >
      <p>
        <EmojiText text={linkLine(link)} />
      </p>
    </Item>
  );
}
