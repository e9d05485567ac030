export { Gallery as default } from "@/artwork-files/gallery/gallery";
