/**
 * Moves an entry to another place, counted from 0, in a list that several people put in order. Gives a way to make the same
 * move in the list as it is by now: the entry goes past the same ones, wherever they stand.
 */
export function plannedMove(ids: readonly string[], id: string, to: number) {
  const from = ids.indexOf(id);
  const passed = to < from ? ids.slice(to, from) : ids.slice(from + 1, to + 1);

  return <Entry>(now: readonly Entry[], idOf: (entry: Entry) => string): Entry[] => {
    const place = now.findIndex((entry) => idOf(entry) === id);
    const others = now.filter((_entry, index) => index !== place);
    const places = others.flatMap((entry, index) => (passed.includes(idOf(entry)) ? index : []));
    const goal = to < from ? Math.min(place, ...places) : Math.max(place, ...places.map((one) => one + 1));
    return place < 0 ? others : [...others.slice(0, goal), ...now.slice(place, place + 1), ...others.slice(goal)];
  };
}
