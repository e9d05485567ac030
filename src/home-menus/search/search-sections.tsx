import type { ReactNode } from "react";
import { guideScreen } from "@/app-frame/opening/guide-screen";
import { openJob } from "@/app-frame/opening/open-job";
import { openAddress, openScreen } from "@/app-frame/opening/open-screen";
import { useJobCode } from "@/app-frame/roles";
import type { GuideHit } from "@/records/guides";
import { midnightHere } from "@/records/kept-days";
import type { PaletteEntity, SearchPalette } from "@/records/search";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useToday } from "@/screen-kit/use-now";
import { day, when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { whereInGuide } from "../guides/guide-words";
import { ENTITY_KINDS, hrefFor, reachOf } from "./search-hits";

interface FoundProps<Item> {
  title: string;
  list: readonly Item[];
  row: (item: Item) => ReactNode;
  children?: ReactNode;
}

/** A section of what was found; none without any. */
function Found<Item>({ title, list, row, children }: FoundProps<Item>) {
  if (!list.length) return null;
  return (
    <Section title={title}>
      <Rows>
        {list.map(row)}
        {children}
      </Rows>
    </Section>
  );
}

export function GuideAnswers({ hits, asked }: { hits: readonly GuideHit[]; asked: string }) {
  usePushesOn(hits.length > 0);
  return (
    <Found
      title="From the guides"
      list={hits}
      row={(hit) => (
        <Row
          key={`${hit.slug} ${hit.kind} ${hit.stepId}`}
          title={hit.kind === "guide" ? hit.guideTitle : hit.heading}
          subtitle={whereInGuide(hit)}
          onPress={() => openAddress(guideScreen(hit.slug, hit.kind === "step" ? hit.stepId : undefined))}
        />
      )}
    >
      <Row title="See more in Guides" onPress={() => openScreen("/guides", { q: asked })} />
    </Found>
  );
}

export function Records({ hits }: { hits: readonly PaletteEntity[] }) {
  const jobCode = useJobCode();
  const titleOf = ({ kind, name, number, stage, status, attributes }: PaletteEntity) => {
    const code = kind === "project" && jobCode({ number, stage, status, onHold: attributes?.on_hold === true });
    return joined([code, name]);
  };
  return ENTITY_KINDS.map(({ key, title }) => (
    <Found
      key={key}
      title={title}
      list={hits.filter(({ group }) => group === key)}
      row={(hit) => <HitRow key={hit._id} hit={hit} title={titleOf(hit)} about={hit.company || reachOf(hit)} />}
    />
  ));
}

function HitRow({ hit, title, about }: { hit: PaletteEntity; title: string; about?: string }) {
  const href = hrefFor(hit);
  return <Row title={title || "No name yet"} subtitle={about} onPress={href && (() => openAddress(href))} />;
}

export const Related = ({ hits }: { hits: readonly PaletteEntity[] }) => (
  <Found
    title="Related"
    list={hits}
    row={(hit) => <HitRow key={hit._id} hit={hit} title={hit.name} about={reachOf(hit)} />}
  />
);

export function Threads({ threads }: Pick<SearchPalette, "threads">) {
  const today = useToday();
  return (
    <Found
      title="Emails"
      list={threads}
      row={({ _id: id, subject, summary, participantEmails, lastMessageAt }) => (
        <Row
          key={id}
          title={subject || "(no subject)"}
          subtitle={summary || participantEmails?.[0]}
          detail={when(lastMessageAt, today)}
          onPress={() => openScreen("/inbox/[id]", { id })}
        />
      )}
    />
  );
}

export function Others({ palette: { materials, events } }: { palette: SearchPalette }) {
  const today = useToday();
  return (
    <>
      <Found
        title="Materials"
        list={materials}
        row={({ _id: id, name, category }) => (
          <Row
            key={id}
            title={name || "No name yet"}
            subtitle={category}
            onPress={() => openScreen("/materials/[id]", { id })}
          />
        )}
      />
      <Found
        title="Calendar"
        list={events}
        row={({ _id: id, title = "No title", allDay, startAt, entityId }) => (
          <Row
            key={id}
            title={title}
            subtitle={day(allDay && startAt ? midnightHere(startAt) : startAt, today)}
            onPress={() => (entityId ? openJob(entityId) : openScreen("/calendar-event", { id }))}
          />
        )}
      />
    </>
  );
}
