import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { CappedRows } from "./capped-rows";

const noun = { one: "job", many: "jobs" };
const rows = () => screen.queryAllByText(/^Job /).length;

it.each([
  [5, noun, undefined],
  [6, noun, "And 1 more job"],
  [17, noun, "And 12 more jobs"],
  [17, undefined, "And 12 more"],
])("of %s rows shows five, and then the rest", (count, named, link) => {
  const list = Array.from({ length: count }, (_, index) => `Job ${index}`);
  render(<CappedRows list={list} max={5} rowKey={(job) => job} render={(job) => <Text>{job}</Text>} noun={named} />);
  expect(rows()).toBe(5);
  if (link) fireEvent.press(screen.getByRole("button", { name: link }));
  expect(rows()).toBe(count);
  expect(screen.queryByRole("button")).toBeNull();
});
