import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test("a first task is ticked once it was done, and not by looking where", async () => {
  await business.signIn("printer");
  await open("/getting-started");
  const comeBack = async () => {
    act(() => router.push("/getting-started"));
    await settle(10_000);
  };
  await tap("Show me");
  await comeBack();
  expect(screen.getByLabelText("Ask your assistant something")).toBeVisible();
  await tap("Show me");
  await type("Message your assistant", "What's due this week?");
  await tap("Send");
  await comeBack();
  expect(screen.getByLabelText("Ask your assistant something, done")).toBeVisible();
});
