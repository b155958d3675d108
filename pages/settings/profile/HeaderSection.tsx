import { useRef } from "react";
import { Button } from "../../foundation/controls/Button";
import { PhotoPicker } from "../../foundation/photos/PhotoPicker";
import { Section, SmallPrint } from "../../foundation/rows/Section";
import { HEADER_MIDDLE, headerAddress } from "./fields";
import { HeaderFrame } from "./HeaderFrame";
import styles from "./pictures.module.css";
import type { ProfileForm } from "./useProfileForm";

export function HeaderSection({ form }: { form: ProfileForm }) {
  const { profile, fields, change, saving, tell } = form;
  const address = headerAddress(profile, fields);
  const choose = useRef<HTMLButtonElement>(null);

  function removePicture(): void {
    // A new one may be on its way up.
    change({ header: profile?.header || saving ? "remove" : undefined });
    choose.current?.focus();
  }

  return (
    <Section title="Header image">
      <HeaderFrame address={address} focus={fields.focus} onChange={(focus) => change({ focus })} />
      <div className={styles.buttons}>
        <PhotoPicker
          whole
          onPick={(header) => change({ header, focus: HEADER_MIDDLE })}
          onError={(problem) => tell(problem?.replace("photo", "picture") ?? null)}
        >
          {(open) => (
            <Button ref={choose} small look="quiet" onClick={open}>
              {address ? "Change image" : "Choose an image"}
            </Button>
          )}
        </PhotoPicker>
        {address && (
          <Button small look="quiet" onClick={removePicture}>
            Use the night sky
          </Button>
        )}
      </div>
      <SmallPrint>
        PNG, JPG, WebP or GIF (still frame), up to 8 MB. Wide pictures work best (3:1).
      </SmallPrint>
    </Section>
  );
}
