import { LeadTo } from '@/shell/LeadTo';

export default function HomeRoute() {
  return <LeadTo href="/" />;
}
