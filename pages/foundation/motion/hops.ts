/** Asks for a hop of the faces that carry this id in `data-hop`. */
export function queueHop(id: string): void {
  void id;
}
