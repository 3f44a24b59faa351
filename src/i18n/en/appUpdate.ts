/**
 * Words the steps of an app update, from the offer through download and file check to the ways it
 * can fail. Both progress texts add the percent sign themselves, so percent must be a bare number.
 * The failures differ in what they tell the player about the file: after blocked it is still
 * there, after integrity it has been removed.
 */
export const appUpdate = {
  title: 'App update',
  offer:
    'Version {{version}} is available. Download and install? Android will confirm the installation.',
  later: 'Later',
  install: 'Install',
  downloading: 'Downloading the update… {{percent}}%',
  verifying: 'Checking the file… {{percent}}%',
  permissionTitle: 'Install permission',
  permissionBody:
    'Android installs updates only with the «Install unknown apps» permission. Open settings and grant it; the download goes on meanwhile.',
  openSettings: 'Open settings',
  blocked:
    'Android refused the installation. Grant the «Install unknown apps» permission and start the game again. The file is already downloaded.',
  failed: 'Could not get the update. The game keeps running on the current version.',
  integrity: 'The download was damaged and removed. Try again later.',
};
