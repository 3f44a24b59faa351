import type { Russian } from '../russian';

export const en = {
  chip: {
    a11y: 'Weather from the model: {{label}}. Details',
    rain: 'Rain',
    snow: 'Snow',
    frost: 'Frost',
    fog: 'Fog',
  },
  sheet: {
    title: 'From the weather model',
    rain: 'Rain, {{temp}} · washes the top off points',
    snow: 'Snow, {{temp}}',
    frost: 'Frost, {{temp}} · uncovers something new at points',
    fog: 'Fog, {{temp}}',
    attribution: 'Weather data by Open-Meteo.com, CC BY 4.0',
    attributionOpen: 'Open the Open-Meteo website',
  },
  model: {
    fog: 'Fog comes from the weather model, which sees it only roughly. It may be clearer where you are.',
  },
};

export const ru: Russian<typeof en> = {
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
