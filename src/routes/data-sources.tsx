import { LazyPart } from '@/shell/LazyPart';

export default function DataSourcesRoute() {
  return <LazyPart part="dataSources" />;
}
