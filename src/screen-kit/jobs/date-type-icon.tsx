import type { JobDateType } from "@/records/job-dates";
import { RowIcon } from "../row";
import { lookOf } from "./date-looks";

export const DateTypeIcon = ({ type }: { type?: JobDateType }) => <RowIcon {...lookOf(type)} />;
