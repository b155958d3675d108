import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { VolumeIcon } from "../../foundation/icons/calls";
import { ContextMenu } from "../../foundation/menus/ContextMenu";
import { MenuSeparator } from "../../foundation/menus/Menu";
import { PersonVolume, volumeLabel } from "./PersonVolume";
import styles from "./PersonVolumeMenu.module.css";

interface Props {
  person: User;
  x: number;
  y: number;
  /** Menu items that stand above the volume. */
  children?: ReactNode;
  onClose: () => void;
}

/** How loud I hear one person. */
export function PersonVolumeMenu({ person, children, ...place }: Props) {
  return (
    <ContextMenu role="dialog" label={volumeLabel(person)} width={272} {...place}>
      {children && (
        <>
          <div role="menu">{children}</div>
          <MenuSeparator />
        </>
      )}
      <div className={styles.person}>
        <p>
          <VolumeIcon size={16} />
          <span>
            <EmojiText text={person.displayName} />
          </span>
        </p>
        <PersonVolume person={person} />
      </div>
    </ContextMenu>
  );
}
