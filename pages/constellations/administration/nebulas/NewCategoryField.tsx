import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { IconButton } from "../../../foundation/controls/IconButton";
import { CloseIcon } from "../../../foundation/icons/editing";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { CATEGORY_NAME_MAX } from "../../basics/choices";
import { useHere } from "../../basics/here";
import { useIsBusy } from "../basics/changes";
import styles from "./NewNebula.module.css";
import { useNewCategory } from "./useNewCategory";

interface Props {
  onAdded: (categoryId: string) => void;
  onClose: () => void;
}

/** In a form with a button of its own, which Enter does not press from here. */
export function NewCategoryField({ onAdded, onClose }: Props) {
  const addCategory = useNewCategory();
  const isBusy = useIsBusy();
  const [isAdding, once] = useBusy();
  const { constellationId } = useHere();
  const draft = useDraft({ name: "" }, `category of a new nebula of ${constellationId}`);
  const { name } = draft.fields;
  const isReady = !isBusy && !draft.isUnderWay && name.trim() !== "";

  const add = () =>
    once(async (isWanted) => {
      const id = await draft.whileSending(addCategory(name));
      if (!id || !isWanted()) return;
      onAdded(id);
      onClose();
    });

  return (
    <div className={styles.category}>
      <OnEscape onEscape={onClose} />
      <Field
        label="New category"
        autoFocus
        readOnly={isAdding}
        autoComplete="off"
        maxLength={CATEGORY_NAME_MAX}
        placeholder="Gaming"
        data-written={draft.isWritten}
        value={name}
        onChange={(name) => draft.change({ name })}
        onKeyDown={(event) => {
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          event.preventDefault();
          if (isReady) void add();
        }}
      />
      <Button look="quiet" disabled={!isReady} onClick={add}>
        Add
      </Button>
      <IconButton label="Cancel the new category" onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
    </div>
  );
}
