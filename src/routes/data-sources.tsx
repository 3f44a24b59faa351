import { Later } from '@/shell/Later';

export default function DataSourcesRoute() {
  return <Later part="dataSources" />;
}
