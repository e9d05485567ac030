import { keepPreviousData } from "@tanstack/react-query";
import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { AnalyticsCompare } from "@/records/analytics";
import { Loaded } from "@/screen-kit/loaded";
import { OnlyFor } from "@/screen-kit/only-for";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { BiggestCustomers, WhatSold } from "./customers-and-work";
import { FiguresAndChart } from "./figures-and-chart";
import { JobsBehindIt } from "./jobs-behind-it";
import { QuotesWonAndLost } from "./quotes-won-and-lost";
import { RightNow } from "./right-now";
import { ShownDays, SpanPicker } from "./span-picker";
import { usePeriod } from "./use-period";
import { YearByYear } from "./year-by-year";

/** How the whole business is doing, over days that the user picks. */
export function Analytics() {
  const others = (
    <Page>
      <Empty
        icon="lock-closed-outline"
        title="Analytics is for owners and admins"
        body="It shows how the whole business is doing: what was invoiced, the biggest customers and what's owed. Ask an owner or admin if you need the figures."
      />
    </Page>
  );
  return (
    <OnlyFor may={({ manager }) => manager} others={others}>
      <AnalyticsPage />
    </OnlyFor>
  );
}

function AnalyticsPage() {
  const { period, show, open, back } = usePeriod();
  const [compare, setCompare] = useState<AnalyticsCompare>("year");
  const [customerId, setCustomerId] = useState<string>();
  const read = useRpc(
    "reports:analytics",
    { ...period, compare, ...(customerId && { customerId }) },
    // Picking other days never blanks the screen.
    { placeholderData: keepPreviousData },
  );
  const refresh = useRefresh(read);

  return (
    <Page {...refresh}>
      <SpanPicker period={period} shown={read.data?.range} onPick={show} />
      <Loaded read={read}>
        {(report) => (
          <>
            <ShownDays report={report} onBack={back} onEverybody={() => setCustomerId(undefined)} />
            <FiguresAndChart report={report} compare={compare} onCompare={setCompare} onOpen={open} />
            <BiggestCustomers report={report} chosen={customerId !== undefined} onChoose={setCustomerId} />
            <WhatSold rows={report.work.rows} />
            <QuotesWonAndLost report={report} />
            <RightNow report={report} />
            <YearByYear report={report} onOpen={open} />
            <JobsBehindIt jobs={report.jobs} />
          </>
        )}
      </Loaded>
    </Page>
  );
}
