export { CalendarEventScreen as default } from "@/schedule-sites/calendar-event/calendar-event-screen";
