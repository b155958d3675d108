/*
 * Takes in the questions for newcomers, the answers they pick, and a member's choice to show or
 * hide a nebula. The field checks describe the nested shape of questions and answers, so handlers
 * get a body whose form is settled. Each handler makes its change first and then answers with
 * `asItIs`, which therefore reflects the new state.
 */
import { isRecord, isShortText } from "../../../../bridge/checks";
import {
  ONBOARDING_DESCRIPTION_MAX,
  ONBOARDING_EMOJI_MAX,
  ONBOARDING_LABEL_MAX,
  ONBOARDING_TITLE_MAX,
} from "../../../../pages/constellations/basics/onboarding";
import { type Field, flag, id, listOf, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { form } from "../../http/signedIn";
import { answerOnboarding, setOnboarding, showNebula } from "../../world/constellations/onboarding";
import { asItIs, constellationIn, onConstellation, tellElsewhere } from "./constellation";

/**
 * Bounds the ids that the page makes up. Role and nebula ids go by the shared `id` field instead.
 */
const ID_MAX = 40;

/** Of questions and answers. The page that adds one makes it up. */
const ownId: Field<string> = {
  accepts: (value): value is string => isShortText(value, ID_MAX),
};

/**
 * A record whose keys are not known beforehand, which is why it has its own check beside
 * `recordOf` with its fixed fields. `{ q1: ["a1", "a2"] }` passes, and so does a record without
 * entries, while `{ q1: "a1" }` fails because the value is no list.
 */
const picks: Field<Record<string, string[]>> = {
  accepts: (value): value is Record<string, string[]> =>
    isRecord(value) && Object.values(value).every(listOf(ownId).accepts),
};

/** What newcomers are asked, and what members see by their own choice. */
export const onboarding: Route[] = [
  form(
    "PUT /constellations/:id/onboarding",
    {
      enabled: flag,
      questions: listOf(
        recordOf({
          id: ownId,
          title: text(ONBOARDING_TITLE_MAX),
          multi: flag,
          required: flag,
          answers: listOf(
            recordOf({
              id: ownId,
              emoji: text(ONBOARDING_EMOJI_MAX),
              label: text(ONBOARDING_LABEL_MAX),
              description: text(ONBOARDING_DESCRIPTION_MAX),
              roleIds: listOf(id),
              nebulaIds: listOf(id),
            }),
          ),
        }),
      ),
      optionalNebulaIds: listOf(id),
    },
    (call) => {
      setOnboarding(...onConstellation(call), call.body);
      return asItIs(call);
    },
  ),
  form("POST /constellations/:id/onboarding/answers", { answers: picks, done: flag }, (call) => {
    const { answers, done } = call.body;
    answerOnboarding(...onConstellation(call), answers, done);
    return asItIs(call);
  }),
  form("PUT /constellations/:id/me/nebulas/:nebulaId", { shown: flag }, (call) => {
    // Kept in a variable because both the change and the news need it. The news goes out after the
    // change, so that whoever loads again gets the new choice.
    const constellation = constellationIn(call);
    showNebula(call.world, call.me, constellation, call.params.nebulaId, call.body.shown);
    tellElsewhere(call, constellation);
    return asItIs(call);
  }),
];
