import { Later } from '@/shell/Later';

export default function PouchRoute() {
  return <Later part="pouch" />;
}
