import { renderRouter, screen } from "expo-router/testing-library";
import { settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

sampleBusiness();

test("an update is offered above the buttons, never over them", async () => {
  const server = globalThis.fetch;
  const release = { android: { build: 999, url: "https://zovri.example/zovri.apk" } };
  globalThis.fetch = async (address, request) =>
    String(address).endsWith("/latest.json") ? Response.json(release) : server(address, request);
  renderRouter("src/routes");
  await settle();
  const words = screen.getAllByText(/^(Zovri has an update\.|Sign in)$/).map(({ props }) => props.children);
  expect(words).toEqual(["Zovri has an update.", "Sign in"]);
});
