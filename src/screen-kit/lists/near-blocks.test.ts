import { nearBlocks } from "./near-blocks";

it.each([
  ["all of a short list", [100], -500, 900, [0, 1]],
  ["those that a screen touches", [100, 100, 100, 100, 100], 150, 300, [1, 3]],
  ["none while the list is further down", [100, 100, 100], -900, -200, [0, 0]],
  ["none once the list has passed", [100, 100, 100], 400, 900, [3, 3]],
])("draws %s", (_what, heights, top, bottom, [from, to]) => {
  expect(nearBlocks(heights, top, bottom)).toEqual({ from, to });
});
