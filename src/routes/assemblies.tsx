import { Later } from '@/shell/Later';

export default function AssembliesRoute() {
  return <Later part="assemblies" />;
}
