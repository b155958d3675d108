/*
 * Shows announcements, an update, browser notifications and the notice of a first game, with
 * sample content. The announcements come in as props, whereas GameNotice is given only a callback,
 * and Section puts a sample game into useGameState.
 */
import { useLayoutEffect, useState } from "react";
import type { GameState } from "../../../bridge/records/GameState";
import type { Announcement } from "../../../bridge/records/Notice";
import { AnnouncementBar } from "../../desktop/bars/AnnouncementBar";
import { GameNotice } from "../../desktop/bars/GameNotice";
import { UpdateBar } from "../../desktop/bars/UpdateBar";
import { WebNotifyBar } from "../../desktop/bars/WebNotifyBar";
import { useGameState } from "../../desktop/basics/gameState";
import { Card } from "../../foundation/rows/Section";
import { BrowserNotificationsRow } from "../../settings/general/notifications/BrowserNotificationsRow";
import { Specimen } from "../Specimen";

/**
 * The important one is a copy with its own id and tone, so the two remain separate announcements.
 */
const announcement: Announcement = {
  id: "emoji",
  body: "Constellations can have their own emoji now.",
  tone: "info",
  linkUrl: "https://nimbro.example",
  linkLabel: null,
  createdAt: "",
  endsAt: null,
};

const GAME: GameState = {
  supported: true,
  enabled: true,
  current: "Moss & Lanterns",
  detected: "Moss & Lanterns",
  since: null,
  exe: null,
  custom: [],
  hidden: [],
  noticeShown: false,
};

const nothing = () => {};

export function Section() {
  const [enabled, setEnabled] = useState(true);
  // The true replaces the whole state instead of merging into it. A layout effect runs before the
  // browser paints, so the sample game is in place for the first picture. Nothing puts the store
  // back afterwards, so GAME remains in it when the section goes.
  useLayoutEffect(() => useGameState.setState(GAME, true), []);
  return (
    <>
      <Specimen column title="An announcement">
        <AnnouncementBar announcement={announcement} />
      </Specimen>
      <Specimen column title="An important one">
        <AnnouncementBar announcement={{ ...announcement, id: "storm", tone: "important" }} />
      </Specimen>
      <Specimen column title="An update">
        <UpdateBar />
      </Specimen>
      <Specimen column title="In a browser">
        <WebNotifyBar />
        <Card>
          <BrowserNotificationsRow enabled={enabled} onChange={setEnabled} />
        </Card>
      </Specimen>
      <Specimen column title="The first game">
        <GameNotice onSettings={nothing} />
      </Specimen>
    </>
  );
}
