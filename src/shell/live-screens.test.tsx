import { fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { QueryPath } from "@/server-calls/all-calls";
import { open, settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test.each<[string, QueryPath]>([
  ["/chats", "chats:list"],
  ["/chats/chat-summit", "chats:get"],
  ["/chats/people?id=chat-summit", "chats:people"],
  ["/equipment", "equipment:list"],
  ["/feed", "feed:news"],
  ["/requests", "jobCandidates:list"],
  ["/scripts/script-8", "scripts:get"],
  ["/scripts/run?id=run-1", "scripts:runInfo"],
])("what %s shows gives way to the failure when it can't be read again", async (address, path) => {
  await business.signIn("owner");
  await open(address);
  expect(screen.queryByText("Couldn't load this")).toBeNull();
  business.faults.set({ fail: 503, paths: [path] });
  refreshReads();
  await settle(5_000);
  expect(screen.getByText("Couldn't load this")).toBeOnTheScreen();
  business.faults.set();
  fireEvent.press(screen.getByRole("button", { name: "Try again" }));
  await settle();
  expect(screen.queryByText("Couldn't load this")).toBeNull();
});
