import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import type { CopySource } from "@/records/line-plans";
import { NoJob } from "@/screen-kit/jobs/no-job";
import { LinesOfSource } from "./lines-of-source";
import { PickSource } from "./pick-source";
import { type CopyPrices, useCopyLines } from "./use-copy-lines";

/** Copies lines of another job onto this one, for a job that comes again. */
export function CopyLines() {
  const { jobId = "" } = useLocalSearchParams<{ jobId?: string }>();
  const [typed, setTyped] = useState("");
  const [source, setSource] = useState<CopySource>();
  const [prices, setPrices] = useState<CopyPrices>("keep");
  const copy = useCopyLines(jobId);
  if (!jobId) return <NoJob />;
  if (!source) return <PickSource jobId={jobId} typed={typed} onType={setTyped} onPick={setSource} />;
  return (
    <LinesOfSource
      source={source}
      prices={prices}
      onPrices={setPrices}
      copy={copy}
      onBack={() => setSource(undefined)}
    />
  );
}
