/*
 * Builds the profile page from one form object that the sections edit and the preview and save
 * button read. Edits made in a section go into that shared form, so the mirror beside it follows
 * without any link between the two. The constellation cards are loaded here once, because both the
 * board rows and the preview look tiles up in them.
 */
import { useEffect } from "react";
import { useCards } from "../../constellations/basics/lists/lists";
import { Sections } from "../../foundation/rows/Section";
import type { PageProps } from "../pageList";
import { AudienceSection } from "./AudienceSection";
import { BoardSection } from "./board/BoardSection";
import { HeaderSection } from "./HeaderSection";
import { NameFields } from "./NameFields";
import { PhotoSection } from "./PhotoSection";
import { Preview } from "./Preview";
import styles from "./ProfileSettings.module.css";
import { SaveButton } from "./SaveButton";
import { StatusSection } from "./StatusSection";
import { useProfileForm } from "./useProfileForm";

/** What others see of me, beside a mirror of it. */
export function ProfileSettings({ me, onDirtyChange }: PageProps) {
  const form = useProfileForm(me);
  const constellations = useCards();

  const { isAtRisk } = form;
  // Tells the page's owner after mounting and again on each change of the flag. A callback that is
  // new on every render would make this run after every render.
  useEffect(() => onDirtyChange(isAtRisk), [onDirtyChange, isAtRisk]);

  return (
    <div className={styles.page} data-written={isAtRisk}>
      <Sections>
        <HeaderSection form={form} />
        <PhotoSection me={me} form={form} />
        <StatusSection form={form} />
        <NameFields form={form} />
        <BoardSection form={form} constellations={constellations} />
        <AudienceSection form={form} />
      </Sections>
      <aside className={styles.mirror} aria-label="Preview">
        <Preview me={me} form={form} constellations={constellations} />
        <div className={styles.save}>
          <SaveButton form={form} />
        </div>
      </aside>
    </div>
  );
}
