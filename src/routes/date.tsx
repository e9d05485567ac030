export { DateSheet as default } from "@/screen-kit/days/date-sheet";
