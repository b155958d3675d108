import type { ReactNode } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { EyeClosedIcon, EyeIcon } from "../../../foundation/icons/forms";
import { MoreIcon } from "../../../foundation/icons/people";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { hiddenCount, type PrefsProps, SECTION_LABEL, type SectionKey } from "./prefs";
import styles from "./Section.module.css";

interface HeadProps extends PrefsProps {
  section: SectionKey;
  /** What a folded head tells of the rows it hides: a `Badge`. */
  news: ReactNode;
  /** Buttons of its own. */
  actions?: ReactNode;
  /** Entries of its own in the section's menu. */
  choices?: (menu: { onClose: () => void }) => ReactNode;
}

/** A head, and what is under it unless it is folded. A hidden section draws nothing. */
export function Section({ children, ...head }: HeadProps & { children: ReactNode }) {
  const { prefs, section } = head;
  if (prefs.hidden[section]) return null;
  return (
    <div>
      <SectionHead {...head} />
      {!prefs.closed[section] && children}
    </div>
  );
}

function SectionHead({ section, prefs, onPrefs, news, actions, choices }: HeadProps) {
  const { opener, menu } = useMenuButton();
  const label = SECTION_LABEL[section];
  const folded = !!prefs.closed[section];
  const set = (flag: "closed" | "hidden", on: boolean) =>
    onPrefs({ ...prefs, [flag]: { ...prefs[flag], [section]: on } });

  return (
    <div className={styles.head}>
      <button
        type="button"
        className={styles.fold}
        aria-expanded={!folded}
        onClick={() => set("closed", !folded)}
      >
        <ChevronIcon direction="down" size={14} strokeWidth={2.6} />
        {label} {folded && news}
      </button>
      <div className={styles.buttons}>
        {/* First: while they wait they leave no hole at the edge. */}
        <IconButton label={`${label} options`} {...opener}>
          <MoreIcon size={16} />
        </IconButton>
        {actions}
      </div>
      {menu && (
        <Menu align="end" width={choices && 272} label={`${label} options`} {...menu}>
          {choices?.(menu)}
          <MenuItem
            icon={<EyeClosedIcon size={18} />}
            onClose={menu.onClose}
            onClick={() => set("hidden", true)}
          >
            Hide {label} from the sidebar
          </MenuItem>
        </Menu>
      )}
    </div>
  );
}

export function ShowHidden({ prefs, onPrefs }: PrefsProps) {
  const count = hiddenCount(prefs);
  if (count === 0) return null;
  return (
    <button type="button" className={styles.show} onClick={() => onPrefs({ ...prefs, hidden: {} })}>
      <EyeIcon size={16} />
      Show hidden sections ({count})
    </button>
  );
}
