/*
 * Previews one's own profile through the eyes of a friend or of anybody else. The chosen audience
 * goes to `useProfile`, and what comes back fills the shared `Card`, with a bar on top for
 * switching.
 */
import { useState } from "react";
import type { PreviewChoice } from "../../../bridge/records/Profile";
import type { User } from "../../../bridge/records/User";
import { Button } from "../../foundation/controls/Button";
import { Segmented } from "../../foundation/controls/Segmented";
import { PencilIcon } from "../../foundation/icons/editing";
import { Card } from "./Card";
import styles from "./MyProfileCard.module.css";
import { useProfile } from "./useProfile";

const AUDIENCES = [
  { value: "friend", label: "A friend" },
  { value: "everyone", label: "Anyone else" },
] as const;

/**
 * Completes the sentence in the bar: "Preview: how a friend sees your profile".
 */
const VIEWERS = { friend: "a friend sees", everyone: "anyone else on Nimbro sees" };

interface Props {
  me: User;
  onClose: () => void;
  onEditProfile?: () => void;
}

/** One's own profile, as a friend or anybody else sees it. */
export function MyProfileCard({ me, onClose, onEditProfile }: Props) {
  const [audience, setAudience] = useState<PreviewChoice>("friend");
  const view = useProfile(me, { audience, onGone: onClose });
  // `shownAs` names the audience the card is drawn for, and falls back to the chosen one. The
  // switch follows `audience`, while the sentence, the presence and the tabs go by `shownAs`, so
  // they agree with each other even where the two differ.
  const { profile, problem, awaited, ready, shownAs = audience } = view;
  if (!ready) return null;
  return (
    <Card
      profile={profile}
      presence={shownAs === "friend" ? profile.presence : null}
      audience={shownAs}
      problem={problem}
      awaited={awaited}
      onClose={onClose}
      bar={
        <div className={styles.bar}>
          <p>Preview: how {VIEWERS[shownAs]} your profile</p>
          <Segmented
            label="See it as"
            options={AUDIENCES}
            value={audience}
            onChange={setAudience}
          />
          {onEditProfile && (
            <Button small look="quiet" onClick={onEditProfile}>
              <PencilIcon size={16} />
              Edit profile
            </Button>
          )}
        </div>
      }
    />
  );
}
