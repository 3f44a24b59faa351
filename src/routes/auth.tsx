export { LeadHome as default } from '@/shell/LeadTo';
