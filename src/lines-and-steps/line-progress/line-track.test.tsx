import { render, screen } from "@testing-library/react-native";
import { useRpc } from "@/app-frame/use-rpc";
import { phaseOf } from "@/records/status-words";
import { inTheApp } from "@/testing/in-the-app";
import { settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { LineTrack } from "./line-track";

const business = sampleBusiness();

function Track({ lineId }: { lineId: string }) {
  const steps = useRpc("processes:forItems", { itemIds: [lineId] }).data?.[lineId];
  return (
    steps && <LineTrack lineId={lineId} steps={steps} parts={[]} quantity={4} phase={phaseOf({ phase: "printing" })} />
  );
}

async function openTrack(name: string) {
  const lineId = business.server.store.list(entities, { parentId: "job-1042", name })[0]?._id ?? "";
  render(<Track lineId={lineId} />, inTheApp);
  await settle();
}

const dots = () => screen.getAllByLabelText(/Tap to update/).map((dot) => dot.props.accessibilityLabel.split(". ")[0]);

test("each step is a dot that tells how far it is, to tick and to take back", async () => {
  await business.signIn("printer");
  await openTrack("Window vinyl");
  expect(dots()).toEqual([
    "Artwork: done",
    "Print file: done",
    "Print on Latex: up next",
    "Cut to size: still to come",
    "Installation: still to come",
  ]);
  await tap(/^Print on Latex/);
  expect(screen.getByText(/^Count the pieces done/)).toBeVisible();
  await tap("Mark it done");
  expect(dots()[2]).toBe("Print on Latex: done");
  expect(screen.getByText("Next: Cut to size")).toBeVisible();
  await tap(/^Print on Latex/);
  await tap("Not done yet");
  expect(dots()[2]).toBe("Print on Latex: up next");
});
