export const weather = {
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
