import { screen } from "expo-router/testing-library";
import type { EntityAttributes } from "@/records/entities";
import { alerts, alertTitles, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";

const business = sampleBusiness();
const jobs = (name: string) => business.server.store.list(entities, { kind: "project", name });
const linesOf = (jobId = "") => business.server.store.list(entities, { parentId: jobId });
const productOf = ({ attributes = {} }: { attributes?: EntityAttributes }) => attributes.product_id;

test("a job is started by hand once, with its customer and product, though every answer gets lost", async () => {
  await business.signIn("office");
  const app = await open("/jobs/new?productId=product-a-frame&productName=A-frame");
  await tap("Start job");
  expect(alerts()).toEqual([["That didn't save", 'Give the job a name, like "Shopfront signage".']]);

  await type("Job name", "  Shed sign ");
  await type("Find a customer", "Shed & Sons");
  await settle(300);
  business.faults.set({ fail: "drop after saving", paths: ["entities:create", "jobs:start", "products:addToJob"] });
  await tap('Add "Shed & Sons" as a new customer', 2);
  await settle(1000);
  expect(screen.getByLabelText("Shed & Sons, Tap to change")).toBeVisible();
  await tap("Start job", 2);
  await settle(1000);

  expect(alertTitles()).toHaveLength(1);
  // An older one has the same name.
  const [, job, ...others] = jobs("Shed sign");
  expect([others, job?.stage]).toEqual([[], "quoting"]);
  expect(business.server.store.list(entities, { name: "Shed & Sons" }).map(({ _id }) => _id)).toEqual([job?.parentId]);
  expect(linesOf(job?._id).map(productOf)).toEqual(["product-a-frame"]);
  expect(app.getPathname()).toBe(`/jobs/${job?._id}`);
});
