export { Comms as default } from "@/job-page/comments/comms";
