import { useEffect, useRef, useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon, SearchIcon } from "../../../foundation/icons/editing";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useConstellation } from "../../basics/here";
import { useBeside } from "../beside";
import styles from "./CxSearch.module.css";
import { FilterRow } from "./FilterRow";
import { FILTERS, type Filters, questionOf, tokenOf } from "./filters";
import { Results } from "./Results";

const QUERY_MAX = 100;

const close = () => useBeside.setState({ search: null });

/** Finds messages in every nebula of the constellation. It may wait behind something else, with all that it shows. */
export function CxSearch({ waits }: { waits: boolean }) {
  const name = useConstellation((detail) => detail.name);
  const [typed, setTyped] = useState("");
  const [filters, setFilters] = useState<Filters>({});
  const field = useRef<HTMLInputElement>(null);
  const panel = useLayer<HTMLElement>({ onClose: close, beside: true });
  const request = useBeside(({ search }) => search);
  useEffect(() => {
    if (request) field.current?.focus({ preventScroll: true });
  }, [request]);
  const label = `Search ${name}`;
  const chosen = FILTERS.filter((filter) => filters[filter] !== undefined);

  function change(changes: Filters): void {
    setFilters({ ...filters, ...changes });
    field.current?.focus();
  }

  return (
    <aside ref={panel} aria-label={label} className={styles.panel} inert={waits}>
      <div className={styles.head}>
        <label className={styles.box}>
          <SearchIcon size={16} />
          {chosen.map((filter) => (
            <span key={filter} className={styles.token}>
              <EmojiText text={tokenOf(filters, filter) ?? ""} />
            </span>
          ))}
          <input
            ref={field}
            aria-label={label}
            placeholder={chosen.length === 0 ? label : undefined}
            maxLength={QUERY_MAX}
            autoComplete="off"
            spellCheck={false}
            value={typed}
            onChange={({ target }) => setTyped(target.value)}
            onKeyDown={({ key, repeat }) => {
              const last = chosen.at(-1);
              // Held down, it is for the text.
              if (key === "Backspace" && !repeat && !typed && last) change({ [last]: undefined });
            }}
          />
          {typed && (
            <small>
              in <EmojiText text={name} />
            </small>
          )}
        </label>
        <IconButton label="Close search" onClick={close}>
          <CloseIcon size={16} />
        </IconButton>
      </div>
      <FilterRow filters={filters} onChange={change} />
      <Results question={questionOf(typed, filters)} isFiltered={chosen.length > 0} />
    </aside>
  );
}
