import { useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import { PhotoPicker } from "../../../foundation/photos/PhotoPicker";
import type { PhotoBytes } from "../../../foundation/photos/readPhoto";
import { firstName } from "../../../people/basics/names";
import { CameraIcon } from "../../icons";
import { uploadMyPhoto } from "../../myPhoto";
import styles from "./ProfileStep.module.css";
import { Step, type StepPlace } from "./Step";

const STATUS_TEXT_MAX = 80;

interface Props extends StepPlace {
  me: User;
  statusText: string;
  onStatusText: (text: string) => void;
  onNext: () => void;
}

export function ProfileStep({ me, statusText, onStatusText, onNext, ...place }: Props) {
  return (
    <Step
      {...place}
      title={`Welcome to Nimbro, ${firstName(me)}!`}
      lead="Let’s make it feel like you. This takes about a minute."
    >
      <MyFace me={me} />
      <form
        onSubmit={(event) => {
          event.preventDefault();
          onNext();
        }}
      >
        <Field
          label={
            <>
              What are you up to? <span className={styles.optional}>(optional)</span>
            </>
          }
          placeholder="Grinding ranked tonight"
          autoComplete="off"
          maxLength={STATUS_TEXT_MAX}
          value={statusText}
          onChange={onStatusText}
        />
      </form>
    </Step>
  );
}

function MyFace({ me }: { me: User }) {
  const [note, setNote] = useState<NoteProps>();
  const [uploading, run] = useBusy();

  const upload = (photo: PhotoBytes) =>
    run(async () => {
      const result = await answerOf(uploadMyPhoto(me.id, photo), (text) => setNote({ text }));
      if (result?.ok) setNote({ ok: true, text: "Looking good!" });
    });

  return (
    <div className={styles.face}>
      <Avatar
        mine
        id={me.id}
        name={me.displayName}
        avatarVersion={me.avatarVersion}
        size={104}
        className={styles.avatar}
      />
      <div className={styles.photo}>
        <PhotoPicker onPick={upload} onError={(text) => setNote(text ? { text } : undefined)}>
          {(open) => (
            <Button small look="quiet" disabled={uploading} aria-busy={uploading} onClick={open}>
              <CameraIcon size={16} />
              {uploading ? "Saving…" : `${me.avatarVersion ? "Change" : "Add a"} profile photo`}
            </Button>
          )}
        </PhotoPicker>
        <p>Friends see it in chats and calls. You can change it any time.</p>
        {note && <Note {...note} />}
      </div>
    </div>
  );
}
