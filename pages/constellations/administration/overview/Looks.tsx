// What a constellation looks like.

import { Section } from "../../../foundation/rows/Section";
import { ACCENT_CHOICES, COLOR_CHOICES } from "../../basics/colors";
import { HereIcon } from "../../basics/HereIcon";
import { useConstellation, useHere } from "../../basics/here";
import { BannerArt } from "../../home/art/BannerArt";
import type { ConstellationChanges } from "../basics/adminApi";
import { Swatch, Swatches, type SwatchLook } from "../basics/Swatches";
import styles from "./overview.module.css";
import { PictureButtons } from "./PictureButtons";
import { useMayEdit, useSetting } from "./useSetting";

/**
 * Shows the icon to everyone, and wraps it in a button that opens the picture picker for those who
 * may edit. The label for removing it is passed when there is an icon version, since without one
 * there is no picture to take away.
 */
export function Icon() {
  const iconVersion = useConstellation((detail) => detail.iconVersion);
  const icon = <HereIcon size={76} />;
  // Leaves early for those who may not edit, so a new hook has to go above this line.
  if (!useMayEdit()) return icon;
  return (
    <PictureButtons
      place="icon"
      pickLabel="Change icon"
      removeLabel={iconVersion && "Use initials instead"}
    >
      {(open) => (
        <button type="button" className={styles.icon} onClick={open}>
          {/* A label on the button itself would have to contain the initials. */}
          <span role="img" aria-label="Change the icon">
            {icon}
          </span>
        </button>
      )}
    </PictureButtons>
  );
}

/**
 * One swatch tied to one change of the settings. The changes are taken out of the props, and set
 * out of what useSetting returns, so that Swatch gets neither; the rest of useSetting's state is
 * spread last and wins over a look of the same name.
 */
function Choice({ changes, ...look }: SwatchLook & { changes: ConstellationChanges }) {
  const { set, ...state } = useSetting();
  return <Swatch {...look} {...state} onChoose={() => set(changes)} />;
}

/**
 * Each swatch is painted with the banner color and the glow of its choice, while the id is what
 * gets stored.
 */
export function ColorSection() {
  const color = useConstellation((detail) => detail.color);
  return (
    <Section title="Color">
      <Swatches label="Constellation color">
        {COLOR_CHOICES.map(({ id, name, banner, glow }) => (
          <Choice
            key={id}
            name={name}
            color={banner}
            glow={glow}
            isChosen={id === color}
            changes={{ color: id }}
          />
        ))}
      </Swatches>
    </Section>
  );
}

export function AccentSection() {
  // Gold is stored as null. Choosing it sends null, which is read back here as “gold”, so its
  // swatch is marked and its name shown. Both places have to change together if the default does.
  const accent = useConstellation((detail) => detail.accent) ?? "gold";
  return (
    <Section
      title="Accent"
      about="Tints this constellation only: the open nebula, badges, Join buttons and the message box."
    >
      <Swatches label="Accent color">
        {ACCENT_CHOICES.map(({ id, name, color }) => (
          <Choice
            key={id}
            name={name}
            color={color}
            isChosen={id === accent}
            changes={{ accent: id === "gold" ? null : id }}
          />
        ))}
        <span>{ACCENT_CHOICES.find(({ id }) => id === accent)?.name}</span>
      </Swatches>
    </Section>
  );
}

/**
 * The art is there for everyone, the buttons just for those who may edit. With a banner version
 * they offer to change or remove it, without one to add a photo.
 */
export function BannerSection() {
  const { constellationId: id } = useHere();
  const bannerVersion = useConstellation((detail) => detail.bannerVersion);
  // Passed on as stored, without the fallback to gold that AccentSection uses, so BannerArt has to
  // take a missing accent.
  const accent = useConstellation((detail) => detail.accent);
  const mayEdit = useMayEdit();
  return (
    <Section title="Banner">
      <div className={styles.banner}>
        <BannerArt of={{ id, bannerVersion, accent }} width={440} height={96} />
      </div>
      {mayEdit && (
        <PictureButtons
          place="banner"
          pickLabel={bannerVersion ? "Change banner" : "Add a banner photo"}
          removeLabel={bannerVersion && "Use the night sky instead"}
        />
      )}
    </Section>
  );
}
