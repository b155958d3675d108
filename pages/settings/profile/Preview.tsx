import { useState } from "react";
import type { ConstellationCard } from "../../../bridge/records/constellations/ConstellationCard";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { dotFor } from "../../foundation/avatars/presence";
import { LinkButton } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useLoaded } from "../../foundation/useLoaded";
import { BoardGrid } from "../../people/board/BoardGrid";
import { HeaderPicture } from "../../people/profile/Hero";
import { previewTiles } from "./board/summary";
import { faceOf, headerAddress } from "./fields";
import styles from "./Preview.module.css";
import type { ProfileForm } from "./useProfileForm";

const loadMyProfileCard = () => import("../../people/profile/MyProfileCard");

interface Props {
  me: User;
  form: ProfileForm;
  constellations: readonly ConstellationCard[];
}

/** The profile as it will be, while it is being edited. */
export function Preview({ me, form: { profile, fields }, constellations }: Props) {
  const [open, setOpen] = useState(false);
  const { MyProfileCard } = useLoaded(loadMyProfileCard, open);
  const face = faceOf(me, fields);
  const pronouns = fields.pronouns.trim();
  const bio = fields.bio.trim();
  const tiles = previewTiles(fields.board, profile?.board ?? [], constellations);

  return (
    <>
      <header className={styles.head}>
        <h2 className={styles.title}>Preview</h2>
        <LinkButton onClick={() => setOpen(true)}>See how others see it</LinkButton>
      </header>
      <div className={styles.card}>
        <HeaderPicture address={headerAddress(profile, fields)} focus={fields.focus} />
        <div className={styles.person}>
          <Avatar {...face} size={68} status={dotFor(fields.status)} className={styles.photo} />
          <p className={styles.name}>
            <strong>
              <EmojiText text={face.name} />
            </strong>{" "}
            {pronouns && (
              <small>
                <EmojiText text={pronouns} />
              </small>
            )}
          </p>
          <p className={styles.username}>@{me.username}</p>
          {bio && (
            <p className={styles.bio}>
              <EmojiText text={bio} />
            </p>
          )}
        </div>
        {tiles.length > 0 && <BoardGrid preview tiles={tiles} name={face.name} />}
      </div>
      <p className={styles.hint}>
        Roughly what friends see. Changes save when you press Save; “See how others see it” shows
        what’s saved.
      </p>
      {open && MyProfileCard && <MyProfileCard me={me} onClose={() => setOpen(false)} />}
    </>
  );
}
