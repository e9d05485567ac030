import type { calendarCalls } from "../../../src/server-calls/calendar";
import type { Answers } from "../../engine/answers";
import { staff } from "../orgs/staff";

export const calendarAnswers: Answers<typeof calendarCalls> = {
  "calendar:people": (_args, visit) =>
    visit.list(staff).map(({ _id, name }) => ({ userId: _id, name, ...(_id === visit.staff._id && { me: true }) })),
};
