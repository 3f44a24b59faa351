import type { ExpoConfig } from 'expo/config';
import { withAppBuildGradle } from 'expo/config-plugins';

const mark = '// The key that signs a release';

const readKey = `
${mark}, or what is missing to it. Without a key of its own anybody could sign an update for the app.
def signingKey = new groovy.json.JsonSlurper().parseText(providers.exec {
    workingDir(rootDir.parentFile)
    commandLine("node", "plugins/signingKey.js")
}.standardOutput.asText.get())

gradle.taskGraph.whenReady { tasks ->
    if (signingKey.problem && tasks.hasTask("\${project.path}:preReleaseBuild")) {
        throw new GradleException(signingKey.problem)
    }
}

android {`;

const signingConfig = `signingConfigs {
        release {
            if (!signingKey.problem) {
                storeFile file(signingKey.storeFile)
                storePassword signingKey.storePassword
                keyAlias signingKey.keyAlias
                keyPassword signingKey.keyPassword
            }
        }`;

/**
 * Throws if the generated file no longer contains the text: then Expo's template has changed, and
 * this plugin needs an update.
 */
function replace(gradle: string, from: RegExp, to: string): string {
  if (!from.test(gradle)) throw new Error(`No ${from} in the generated app/build.gradle`);
  return gradle.replace(from, () => to);
}

/**
 * The generated project signs releases with the public debug key. This uses the key from the build
 * settings.
 */
export const withReleaseSigning = (config: ExpoConfig): ExpoConfig =>
  withAppBuildGradle(config, (project) => {
    const file = project.modResults;
    if (file.contents.includes(mark)) return project;
    let gradle = replace(file.contents, /\nandroid \{/, readKey);
    gradle = replace(gradle, /signingConfigs \{/, signingConfig);
    file.contents = replace(
      gradle,
      /(?<=\n {8}release \{[^}]*)signingConfig signingConfigs\.debug/,
      'signingConfig signingConfigs.release',
    );
    return project;
  });
