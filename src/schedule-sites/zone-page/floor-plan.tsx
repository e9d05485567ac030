import { openScreen } from "@/app-frame/opening/open-screen";
import type { FloorLayout, FloorPlan, Placement } from "@/records/floor-plans";
import { countsText } from "@/records/furniture";
import { Fact } from "@/screen-kit/fact";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { placeWords, roomWords, spotWords } from "./plan-words";

interface FloorPlanProps {
  zoneId: string;
  /** Each as soon as it is read. */
  floor?: FloorPlan;
  layout?: FloorLayout;
}

/** The places for signs, the room with what stands in it, and the events that it is set out for. */
export function FloorPlanSections({ zoneId, floor, layout }: FloorPlanProps) {
  const placements = floor?.placements ?? [];
  const things = placements.filter(({ spot }) => !spot);
  return (
    <>
      <Spots placements={placements} />
      {(floor || layout) && (
        <Section title={placements.length ? `Floor plan (${things.length})` : "Floor plan"}>
          <Rows>
            {floor?.plan && <Fact label="The room" value={roomWords(floor)} />}
            {layout?.room?.counts && <Fact label="Furniture" value={countsText(layout.room.counts) || "None yet"} />}
            {things.length > 0 && (
              <LongRows
                data={things}
                keyExtractor={({ id }) => id}
                renderItem={({ item }) => <ThingRow thing={item} />}
              />
            )}
            {floor && !things.length && (
              <Row
                title="Nothing placed yet. Tables, stages and products are set out in the website's venue editor."
                whole
              />
            )}
          </Rows>
        </Section>
      )}
      <Events zoneId={zoneId} jobs={floor?.jobs} />
    </>
  );
}

function Spots({ placements }: { placements: Placement[] }) {
  const spots = placements.flatMap(({ id, label, productName, spot }) =>
    spot ? { id, label, about: spotWords(spot, productName) } : [],
  );
  if (!spots.length) return null;
  return (
    <Section title="Spots">
      <Rows>
        {spots.map(({ id, label, about }) => (
          <Row key={id} title={label} subtitle={about} whole />
        ))}
        <Row title="Spots are added and moved on the website's floor plan, where you see them in 3D." whole />
      </Rows>
    </Section>
  );
}

function ThingRow({ thing }: { thing: Placement }) {
  const { label, productId } = thing;
  const openProduct = productId ? () => openScreen("/products/[id]", { id: productId }) : undefined;
  return <Row title={label} subtitle={placeWords(thing)} whole onPress={openProduct} />;
}

function Events({ zoneId, jobs = [] }: { zoneId: string; jobs?: FloorPlan["jobs"] }) {
  if (!jobs.length) return null;
  return (
    <Section title="Events set out here">
      <Rows>
        {jobs.map(({ id, number, name, count }) => (
          <Row
            key={id}
            title={joined([number != null && `#${number}`, name], " ")}
            subtitle={`${counted(count, "thing")} placed · see it in 3D`}
            whole
            onPress={() => openScreen("/space", { zoneId, jobId: id, title: name })}
          />
        ))}
        <Row
          title="Tables, chairs and the stage are set out on the website, in the venue editor: there's room to see it all."
          whole
        />
      </Rows>
    </Section>
  );
}
