import { type ChangeEvent, useRef, useState } from "react";
import { useStore } from "zustand";
import type { GameKind } from "../../../../bridge/records/ChatGame";
import { IconButton } from "../../../foundation/controls/IconButton";
import { PhotoIcon, PlusIcon } from "../../../foundation/icons/editing";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useLoaded } from "../../../foundation/useLoaded";
import { keepFocus } from "../../basics/keepFocus";
import { GameIcon, PollIcon } from "../../cards/icons";
import { useChatState } from "../../conversation/chat";
import { LanternIcon } from "../../messages/icons";
import { useComposer } from "../context";
import styles from "./Controls.module.css";

const loadPollDialog = () => import("../../cards/NewPollDialog");
const loadGameMenu = () => import("../../games/GameMenu");

export function PlusButton() {
  const { chat, uploads, extras, lantern } = useComposer();
  const isLantern = useStore(lantern);
  const hasLanterns = useChatState(({ nebula, threadMode }) => !nebula && !threadMode);
  const canPlay = useChatState(({ threadMode }) => !threadMode);
  const canPoll = useChatState(
    ({ conversation, threadMode }) => !threadMode && conversation.kind === "group",
  );
  const [anchor, setAnchor] = useState<Element | null>(null);
  const [next, setNext] = useState<"poll" | "game" | null>(null);
  const { NewPollDialog } = useLoaded(loadPollDialog, next === "poll");
  const { GameMenu } = useLoaded(loadGameMenu, next === "game");
  const button = useRef<HTMLButtonElement>(null);
  const chooser = useRef<HTMLInputElement>(null);
  const close = () => setAnchor(null);

  function onChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    uploads.addFiles([...(input.files ?? [])]);
    // Else the same file could not be chosen again.
    input.value = "";
  }

  function toggleLantern(): void {
    lantern.setState(!isLantern);
    chat.focusComposer();
  }

  function play(kind: GameKind): void {
    setNext(null);
    void extras.startGame(kind);
    chat.focusComposer();
  }

  return (
    <>
      <IconButton
        ref={button}
        label="Add photos, files, a poll or a game"
        title="Photos, videos, files and more"
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        onMouseDown={keepFocus}
        onClick={({ currentTarget }) => setAnchor(anchor ? null : currentTarget)}
      >
        <PlusIcon size={20} />
      </IconButton>
      <input ref={chooser} type="file" multiple hidden onChange={onChosen} />
      {anchor && (
        <Menu at={anchor} side="above" label="Add to your message" onClose={close}>
          <MenuItem icon={<PhotoIcon />} onClose={close} onClick={() => chooser.current?.click()}>
            Photos, videos or files
          </MenuItem>
          {canPoll && (
            <MenuItem icon={<PollIcon size={20} />} onClose={close} onClick={() => setNext("poll")}>
              Poll
            </MenuItem>
          )}
          {canPlay && (
            <MenuItem icon={<GameIcon size={20} />} onClose={close} onClick={() => setNext("game")}>
              Play a game
            </MenuItem>
          )}
          {hasLanterns && (
            <MenuItem icon={<LanternIcon size={20} />} onClose={close} onClick={toggleLantern}>
              Lantern message {isLantern && <span className={styles.tick}>✓</span>}
              <small className={styles.subline}>Fades away once it’s read</small>
            </MenuItem>
          )}
        </Menu>
      )}
      {next === "poll" && NewPollDialog && (
        <NewPollDialog onCreate={extras.createPoll} onClose={() => setNext(null)} />
      )}
      {next === "game" && GameMenu && button.current && (
        <GameMenu at={button.current} onPick={play} onClose={() => setNext(null)} />
      )}
    </>
  );
}
