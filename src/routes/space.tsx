export { SpaceScreen as default } from "@/schedule-sites/space/space-screen";
