import type { BodyProps } from "../messages/row/BodyText";

export function GifMessage({ message: { gif } }: BodyProps) {
  return gif && <p>{gif.title}</p>;
}
