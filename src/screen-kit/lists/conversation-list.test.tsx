import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { ScrollView, Text } from "react-native";
import { type ConversationHandle, ConversationList } from "./conversation-list";

const HEIGHT = 600;

test("a conversation goes along with its end until the user scrolls up, and again from there", () => {
  jest.useFakeTimers();
  const conversation = createRef<ConversationHandle>();
  render(
    <ConversationList
      ref={conversation}
      data={["Hello", "Hi"]}
      keyExtractor={(text) => text}
      renderItem={({ item }) => <Text>{item}</Text>}
    />,
  );
  act(() => jest.advanceTimersByTime(500));
  const list = screen.UNSAFE_getByType(ScrollView);
  const goesToEnd = jest.mocked(list.instance.scrollToEnd);

  const scrollTo = (y: number, height: number) =>
    fireEvent.scroll(list, {
      nativeEvent: { contentOffset: { x: 0, y }, contentSize: { height }, layoutMeasurement: { height: HEIGHT } },
    });
  const followsChange = () => {
    goesToEnd.mockClear();
    fireEvent(list, "contentSizeChange");
    return goesToEnd.mock.calls.length > 0;
  };

  scrollTo(1400, 2000);
  expect(followsChange()).toBe(true);
  // A long answer has come, and older entries above pushed it all down.
  scrollTo(1500, 3000);
  expect(followsChange()).toBe(true);
  scrollTo(1200, 3000);
  expect(followsChange()).toBe(false);
  act(() => conversation.current?.goToEnd());
  expect(followsChange()).toBe(true);
  scrollTo(1200, 3000);
  scrollTo(2390, 3000);
  expect(followsChange()).toBe(true);
});
