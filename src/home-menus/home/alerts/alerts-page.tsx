import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import type { HomeInk } from "../home-ink";

/** What needs somebody now, behind the last page of Home. */
export function AlertsPage(_props: { ink: HomeInk }) {
  return <SectionNotBuiltYet name="Alerts" />;
}
