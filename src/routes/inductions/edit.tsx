export { EditCertificate as default } from "@/schedule-sites/certificates/edit-certificate";
