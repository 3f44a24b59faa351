import { getMockContext } from 'expo-router/testing-library';
import { DismissToMap } from '@/foundation/ui/DismissTo';

export const routes = getMockContext('src/routes');

/**
 * All routes that show a screen, with their parameters in brackets. New routes are included
 * automatically.
 */
export const addresses = (): string[] =>
  routes
    .keys()
    .filter((file) => !/\/[_+]/.test(file) && routes(file).default !== DismissToMap)
    .map((file) => file.replace(/^\.|\.tsx$/g, '').replace(/\/\([^)]*\)|(?<=\/)index$/g, ''));
