export { Equipment as default } from "@/production-floor/machines/equipment";
