import { readdirSync } from "node:fs";
import { renderRouter, screen } from "expo-router/testing-library";
import { settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

sampleBusiness();

/** `npm test` runs this ahead of all others: it loads whatever they need, so that it is compiled once. */
test("a screen stands behind every address", async () => {
  renderRouter("src/routes");
  await settle();
  expect(screen.getByText("Sign in")).toBeVisible();
  const files = readdirSync("src/routes", { recursive: true, encoding: "utf8" }).filter((file) =>
    file.endsWith(".tsx"),
  );
  const without = files.filter((file) => typeof require(`../routes/${file}`).default !== "function");
  expect(without).toEqual([]);
});
