export { DateSheet as default } from "@/screen-kit/date-sheet";
