/*
 * Lists the categories in their layout order, each with its name, count, place, gate and deletion,
 * and below them a form for a new one. What is drawn comes from the constellation record, while
 * gate changes and deletions are sent through run. The list, not the row, knows which gate is
 * open, and the form keeps its unsent name as a draft.
 */
import { useId, useMemo, useState } from "react";
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { counted } from "../../../foundation/text/counted";
import { CATEGORY_NAME_MAX } from "../../basics/choices";
import { useConstellation, useHere } from "../../basics/here";
import { layoutOf } from "../../basics/nebulas/order";
import { adminApi } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";
import styles from "./Categories.module.css";
import { CategoryName } from "./CategoryName";
import { DeleteLink } from "./DeleteLink";
import { GateTag } from "./GateTag";
import { MoveButtons } from "./MoveButtons";
import { useNewCategory } from "./useNewCategory";
import { type GateChange, WhoCanSee } from "./WhoCanSee";

export function Categories() {
  const categories = useConstellation((detail) => detail.categories);
  // Just the order of the categories is needed, so no nebulas are passed. It is worked out again
  // when the categories change.
  const ids = useMemo(() => layoutOf({ categories, nebulas: [] }).categories, [categories]);
  // One id for the whole list, so opening a second category closes the first, and null means all
  // are closed.
  const [openId, setOpenId] = useState<string | null>(null);
  return (
    <Section title="Categories">
      {ids.length === 0 && <Empty>No categories yet.</Empty>}
      {ids.length > 0 && (
        <CardList tabIndex={-1}>
          {ids.map((id, place) => {
            // The layout gives ids, so the record is looked up again, and an id without one draws
            // nothing. First and last go by the place in the layout; a single category is both.
            const category = categories.find((each) => each.id === id);
            return (
              category && (
                <CategoryItem
                  key={id}
                  category={category}
                  isFirst={place === 0}
                  isLast={place === ids.length - 1}
                  isOpen={id === openId}
                  onToggle={() => setOpenId(id === openId ? null : id)}
                />
              )
            );
          })}
        </CardList>
      )}
      <AddCategory />
    </Section>
  );
}

/** What becomes of its nebulas. */
function deleteQuestion(name: string, count: number): string {
  // For a category named Frogs, 0 nebulas give "Delete Frogs?", 1 gives "Its nebula moves to
  // General." and 3 give "Its 3 nebulas move to General."
  if (count === 0) return `Delete ${name}?`;
  // General can't be where its own nebulas go, so it gets another sentence. Case and outer blanks
  // don't matter: " GENERAL " counts too.
  if (name.trim().toLowerCase() === "general")
    return `Delete ${name}? Its nebulas won't be in a category.`;
  return `Delete ${name}? Its ${count === 1 ? "nebula moves" : `${count} nebulas move`} to General.`;
}

interface ItemProps {
  category: Category;
  isFirst: boolean;
  isLast: boolean;
  /** Whether it shows who can see it. */
  isOpen: boolean;
  onToggle: () => void;
}

function CategoryItem({ category, isFirst, isLast, isOpen, onToggle }: ItemProps) {
  const { id, name, visibility, roleIds } = category;
  const { constellationId } = useHere();
  const { run } = useChanges();
  const gateId = useId();
  const count = useConstellation(
    ({ nebulas }) => nebulas.filter(({ categoryId }) => categoryId === id).length,
  );

  const changeGate = (changesOf: GateChange) =>
    void run(({ categories }) => {
      // Builds on the category in the record that run hands over, not on the one drawn, so a
      // change made just before isn't undone by this one. If the category is no longer in it, the
      // drawn one serves. The spread sends the other fields along unchanged.
      const newest = categories.find((each) => each.id === id) ?? category;
      return adminApi.categoryVisibility(constellationId, id, { ...newest, ...changesOf(newest) });
    });

  return (
    <li>
      <div className={styles.category}>
        <CategoryName category={category} place="among categories" />
        <span className={styles.count}>{counted(count, "nebula")}</span>
        <MoveButtons {...{ category, isFirst, isLast }} />
        <LinkButton aria-expanded={isOpen} aria-controls={gateId} onClick={onToggle}>
          {visibility === "roles" ? <GateTag roleIds={roleIds} /> : "Who can see"}
        </LinkButton>
        <DeleteLink
          question={<EmojiText text={deleteQuestion(name, count)} />}
          onDelete={() => run(() => adminApi.removeCategory(constellationId, id))}
        />
      </div>
      <div id={gateId} className={styles.gate}>
        {isOpen && <WhoCanSee what="category" gate={category} onChange={changeGate} />}
      </div>
    </li>
  );
}

function AddCategory() {
  const addCategory = useNewCategory();
  const isBusy = useIsBusy();
  // isBusy also disables the button during other changes on the page, while isAdding marks it as
  // at work for its own.
  const [isAdding, once] = useBusy();
  const { constellationId } = useHere();
  // The constellation is part of the key, so an unfinished name in one doesn't turn up in another.
  const draft = useDraft({ name: "" }, `new category of ${constellationId}`);
  const { name } = draft.fields;
  const add = () => once(() => draft.whileSending(addCategory(name)));
  return (
    <form
      className={styles.add}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and leave the page. A name of
        // nothing but blanks is not sent.
        event.preventDefault();
        if (name.trim()) void add();
      }}
    >
      <Field
        label="New category"
        data-written={draft.isWritten}
        autoComplete="off"
        maxLength={CATEGORY_NAME_MAX}
        placeholder="Gaming"
        value={name}
        onChange={(name) => draft.change({ name })}
      />
      <Button
        type="submit"
        look="quiet"
        disabled={isBusy || draft.isUnderWay || !name.trim()}
        aria-busy={isAdding}
      >
        Add category
      </Button>
    </form>
  );
}
