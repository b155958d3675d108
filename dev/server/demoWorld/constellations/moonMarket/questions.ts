/*
 * Questions for newcomers. An answer holds an emoji, a label, a remark and sometimes names of
 * roles or nebulas, which must be spelt as in moonMarket.ts.
 */
import type { Asked } from "../askNewcomers";

export const QUESTIONS: Asked[] = [
  {
    title: "What do you bring?",
    multi: true,
    answers: [
      ["🥄", "Spoons", "Also ladles, within reason", ["Spoon collector", "spoons"]],
      ["🪡", "Buttons", "Single ones are welcome too", ["Button person", "buttons"]],
      ["🌫️", "Only myself", "The fog comes by itself"],
    ],
  },
  {
    title: "Have you been to a market by night before?",
    required: true,
    answers: [
      ["🌙", "Often", "I know where the good stalls are"],
      ["🕯️", "Never", "Somebody will lend you a lantern", ["wanted"]],
    ],
  },
];
