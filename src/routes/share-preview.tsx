export { DismissToMap as default } from '@/foundation/ui/DismissTo';
