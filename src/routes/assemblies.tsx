import { LazyPart } from '@/shell/LazyPart';

export default function AssembliesRoute() {
  return <LazyPart part="assemblies" />;
}
