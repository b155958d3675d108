import { useRef } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { PhotoPicker } from "../../foundation/photos/PhotoPicker";
import { Section } from "../../foundation/rows/Section";
import { faceOf } from "./fields";
import styles from "./pictures.module.css";
import type { ProfileForm } from "./useProfileForm";

export function PhotoSection({ me, form }: { me: User; form: ProfileForm }) {
  const { fields, change, saving, tell } = form;
  const face = faceOf(me, fields);
  const uncropped = fields.photo !== "remove" && fields.photo?.uncropped;
  const photo = useRef<HTMLButtonElement>(null);

  function remove(): void {
    // A new one may be on its way up.
    change({ photo: me.avatarVersion || saving ? "remove" : undefined });
    photo.current?.focus();
  }

  return (
    <Section title="Profile photo">
      <PhotoPicker
        onPick={(photo) => change({ photo })}
        onError={(problem) => tell(problem ?? null)}
      >
        {(open, adjust) => (
          <div className={styles.photo}>
            <button
              ref={photo}
              type="button"
              className={styles.face}
              aria-label="Change profile photo"
              onClick={open}
            >
              <Avatar {...face} size={72} />
            </button>
            <div className={styles.buttons}>
              <Button small look="quiet" onClick={open}>
                {me.avatarVersion || face.newPhoto ? "Change photo" : "Choose a photo"}
              </Button>
              {uncropped && (
                <Button small look="quiet" onClick={() => adjust(uncropped)}>
                  Adjust
                </Button>
              )}
              {(face.newPhoto || face.avatarVersion) && (
                <Button small look="quiet" onClick={remove}>
                  Remove
                </Button>
              )}
            </div>
          </div>
        )}
      </PhotoPicker>
    </Section>
  );
}
