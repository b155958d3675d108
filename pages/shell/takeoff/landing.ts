import { flushSync } from "react-dom";
import { prefersLessMotion } from "../../foundation/motion/lessMotion";
import styles from "./FireflyTakeoff.module.css";

const FLIGHT = { duration: 700, easing: "cubic-bezier(0.5, 0, 0.2, 1)" };
const DIP = { translate: ["0", "0 10vh", "0"], rotate: ["0deg", "-12deg", "0deg"] };

function middleOf(element: Element) {
  const { x, y, width, height } = element.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2, width };
}

/**
 * Changes the screen, and lets the welcome's firefly fly to its perch on the next one. It flies as a
 * copy: a view transition would hold up the first rows for some frames.
 */
export function land(changeScreen: () => void): void {
  // A status screen may have taken the welcome's place.
  const welcome = document.querySelector(`.${styles.card}`);
  flushSync(changeScreen);
  const perch = document.querySelector("[data-perch]");
  if (!welcome || !perch || document.hidden || prefersLessMotion()) return;

  const copy = welcome.cloneNode(true) as HTMLElement;
  copy.inert = true;
  copy.setAttribute("aria-hidden", "true");
  document.body.append(copy);

  const firefly = copy.firstElementChild as Element;
  const [from, to] = [middleOf(firefly), middleOf(perch)];
  const translate = `${to.x - from.x}px ${to.y - from.y}px`;
  const flight = firefly.animate({ translate, scale: to.width / from.width }, FLIGHT);
  flight.onfinish = () => copy.remove();
  firefly.querySelector("img")?.animate(DIP, FLIGHT);
  perch.animate({ opacity: [0, 0] }, FLIGHT);
}
