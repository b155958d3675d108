import { memo } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { CloseIcon } from "../../../foundation/icons/editing";
import { takesOut } from "../../../foundation/rows/passFocus";
import { TextBox } from "../../basics/boxes";
import type { SheetEditor } from "../../basics/sheets/useSheetEditor";
import type { SheetFeature } from "../../rules/sheet";
import { changeFeature, FEATURE_NAME_MAX } from "./featureEdits";

const TEXT_MAX = 4000;

interface Props {
  /** Its key on the sheet. */
  entry: string;
  feature: SheetFeature;
  change: SheetEditor["change"];
}

/** Of one who may write on it. */
export const FeatureCard = memo(function FeatureCard({ entry, feature, change }: Props) {
  const { name, text } = feature;
  return (
    <li>
      <header>
        <TextBox
          label="Feature name"
          maxLength={FEATURE_NAME_MAX}
          value={name}
          onChange={(next) =>
            next.trim() && change(changeFeature(entry, (old) => ({ ...old, name: next.trim() })))
          }
        />
        <IconButton
          label={`Remove ${name}`}
          {...takesOut(() => change(changeFeature(entry, () => null)))}
        >
          <CloseIcon size={12} />
        </IconButton>
      </header>
      <TextBox
        multiline
        label={`${name}: what it does`}
        placeholder="What it does"
        maxLength={TEXT_MAX}
        value={text}
        onChange={(next) => change(changeFeature(entry, (old) => ({ ...old, text: next })))}
      />
    </li>
  );
});
