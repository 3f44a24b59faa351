export const time = {
  now: 'now',
  sec: '{{value}} s',
  min: '{{value}} min',
  hour: '{{value}} h',
  hourMin: '{{hour}} h {{min}} min',
};
