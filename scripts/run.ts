import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/** `spawn` cannot start npm's command links on Windows, so start each tool by its own script. */
const tools = {
  biome: ['@biomejs/biome/bin/biome'],
  expo: ['expo/bin/cli'],
  jest: ['jest/bin/jest.js'],
  node: [],
  playwright: ['@playwright/test/cli.js'],
  tsc: ['typescript/bin/tsc'],
};

type Options = { cwd?: string; env?: Record<string, string>; quiet?: boolean };

/** Ends the script with a message instead of a stack trace. */
export function stop(sentence: string): never {
  console.error(sentence);
  process.exit(1);
}

/**
 * Runs one of the project's own tools. With `quiet`, a failure throws the tool's output. Otherwise
 * the tool has already printed it, and the script ends.
 */
export function run(
  tool: keyof typeof tools,
  args: string[],
  options: Options = {},
): Promise<string> {
  return new Promise((resolve, reject) => {
    const script = tools[tool].map((file) => join(root, 'node_modules', file));
    const child = spawn(process.execPath, [...script, ...args], {
      cwd: options.cwd ?? root,
      env: { ...process.env, ...options.env },
      stdio: options.quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    });
    let output = '';
    child.stdout?.on('data', (chunk) => {
      output += chunk;
    });
    child.stderr?.on('data', (chunk) => {
      output += chunk;
    });
    child.on('error', reject);
    child.on('close', (code) => {
      if (code === 0) resolve(output);
      else if (!options.quiet) process.exit(code ?? 1);
      else reject(new Error(`${tool} ${args.join(' ')} ended with ${code}\n${output}`));
    });
  });
}
