import { type FunctionComponent, memo } from "react";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { isEqual } from "../../../foundation/answers/reuse";

export interface TokenProps {
  token: Token;
}

const withoutPlace = ({ x: _x, y: _y, updatedAt: _at, ...rest }: Token) => rest;

/** Drawn again only for what it can show: while a token is dragged, news of it come twenty times a second. */
export const steady = (Part: FunctionComponent<TokenProps>) =>
  memo(Part, (old, now) => isEqual(withoutPlace(old.token), withoutPlace(now.token)));
