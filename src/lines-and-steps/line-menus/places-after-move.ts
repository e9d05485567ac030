import type { Entity } from "@/records/entities";
import { lineOrderOf, orderLines } from "@/records/line-order";
import type { LineItem } from "@/records/lines";

interface NewPlace {
  id: string;
  order: number;
}

/**
 * The places that put a line of a section elsewhere among its neighbours, counted from 0. Two neighbours swap theirs;
 * else the section is numbered anew, and only the lines whose number changes are named.
 */
export function placesAfterMove(section: readonly LineItem[], lineId: string, to: number): NewPlace[] {
  const from = section.findIndex(({ _id }) => _id === lineId);
  const [line, target] = [section[from], section[to]];
  if (!line || !target || to === from) return [];
  const [mine, theirs] = [lineOrderOf(line.attributes), lineOrderOf(target.attributes)];
  if (Math.abs(to - from) === 1 && mine !== undefined && theirs !== undefined && mine !== theirs)
    return [
      { id: line._id, order: theirs },
      { id: target._id, order: mine },
    ];

  const orders = section.flatMap(({ attributes }) => lineOrderOf(attributes) ?? []);
  const before = Math.min(0, ...orders);
  const moved = section.filter(({ _id }) => _id !== lineId);
  moved.splice(to, 0, line);
  return moved.flatMap(({ _id, attributes }, index) => {
    const order = before + index + 1;
    return lineOrderOf(attributes) === order ? [] : [{ id: _id, order }];
  });
}

/**
 * The places that lines have by now and didn't have before, in the new order. Where two have swapped theirs, the one that
 * was moved comes first.
 */
export function newPlaces(before: readonly Entity[], now: readonly LineItem[], movedId: string): NewPlace[] {
  const oldOrder = (id: string) => lineOrderOf(before.find(({ _id }) => _id === id)?.attributes);
  const places = orderLines(now).flatMap(({ _id: id, attributes }) => {
    const order = lineOrderOf(attributes);
    return order === undefined || order === oldOrder(id) ? [] : [{ id, order }];
  });
  const [first, second] = places;
  if (!first || second?.id !== movedId || places.length > 2) return places;
  const isSwap = first.order === oldOrder(second.id) && second.order === oldOrder(first.id);
  return isSwap ? [second, first] : places;
}
