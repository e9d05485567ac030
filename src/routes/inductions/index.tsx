export { MyCertificates as default } from "@/schedule-sites/certificates/my-certificates";
