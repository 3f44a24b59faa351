/**
 * Russian texts for the weather on the map, short in the chip and with the temperature in the
 * sheet. They name the model as the source, since the sky outside may differ, and `attribution`
 * carries the credit that CC BY 4.0 asks for.
 */
export const weather = {
  chip: {
    a11y: 'Погода по модели: {{label}}. Подробнее',
    rain: 'Дождь',
    snow: 'Снег',
    frost: 'Мороз',
    fog: 'Туман',
  },
  sheet: {
    title: 'Из модели погоды',
    rain: 'Дождь, {{temp}} · смывает с точек верхний слой',
    snow: 'Снег, {{temp}}',
    frost: 'Мороз, {{temp}} · открывает на точках новое',
    fog: 'Туман, {{temp}}',
    attribution: 'Данные о погоде: Open-Meteo.com, CC BY 4.0',
    attributionOpen: 'Открыть сайт Open-Meteo',
  },
  model: {
    fog: 'Туман известен по модели погоды, а она видит его лишь примерно. У вас может быть яснее.',
  },
};
