import { initWalkLog } from '@/foundation/walkLog';
import { setupI18n } from '@/i18n/i18n';
import { completeBrowserSignIn } from '@/platform/links/links';
import { startNotifPermissionProbe } from '@/profile/notifPermissionProbe';

/** What runs once when the app's code loads, before anything is drawn. The order matters. */
export function boot(): void {
  completeBrowserSignIn();
  setupI18n();
  initWalkLog();
  startNotifPermissionProbe();
}
