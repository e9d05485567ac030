import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Row } from "@/screen-kit/row";
import { List } from "./list";

function Tickable({ name }: { name: string }) {
  const [ticked, setTicked] = useState(false);
  return <Row title={name} detail={ticked ? "ticked" : undefined} onPress={() => setTicked(true)} />;
}

const jobs = Array.from({ length: 100 }, (_, index) => `Job ${index}`);

it("gives no row the state of one that has scrolled away", () => {
  render(
    <List testID="jobs" data={jobs} keyExtractor={(job) => job} renderItem={({ item }) => <Tickable name={item} />} />,
  );
  for (const row of screen.getAllByRole("button")) fireEvent.press(row);
  expect(screen.getByRole("button", { name: "Job 0, ticked" })).toBeOnTheScreen();

  fireEvent.scroll(screen.getByTestId("jobs"), { nativeEvent: { contentOffset: { x: 0, y: 3000 } } });
  expect(screen.getByRole("button", { name: "Job 55" })).toBeOnTheScreen();
  expect(screen.queryByText("ticked")).toBeNull();
});

it("takes no size of a row that has gone", () => {
  const list = (data: string[]) => (
    <List data={data} keyExtractor={(job) => job} renderItem={({ item }) => <Row title={item} onPress={() => {}} />} />
  );
  const { rerender } = render(list(["Job 1", "Job 2"]));
  let row = screen.getByRole("button", { name: "Job 2" });
  while (!row.props.onLayout && row.parent) row = row.parent;
  const { onLayout } = row.props;
  rerender(list(["Job 1"]));
  expect(() => onLayout({ nativeEvent: { layout: { width: 390, height: 80 } } })).not.toThrow();
});
