export { LeadHome as default } from '@/foundation/ui/LeadTo';
