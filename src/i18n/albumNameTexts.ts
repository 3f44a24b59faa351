import type { Russian } from './russian';

type AlbumNames = { MARINE: string; TERRESTRIAL: string; MARGINAL: string; ANY: string };

/** Distinguishes the albums of one period by depth: older layers are deeper. */
function qualified(names: AlbumNames, qualifier: string): AlbumNames {
  return {
    MARINE: `${names.MARINE}, ${qualifier}`,
    TERRESTRIAL: `${names.TERRESTRIAL}, ${qualifier}`,
    MARGINAL: `${names.MARGINAL}, ${qualifier}`,
    ANY: `${names.ANY}, ${qualifier}`,
  };
}

const inEnglish = (period: string): AlbumNames => ({
  MARINE: `${period} sea`,
  TERRESTRIAL: `${period} land`,
  MARGINAL: `${period} coast`,
  ANY: period,
});

export const en = {
  name: {
    Holocene: inEnglish('Holocene'),
    Pleistocene: inEnglish('Ice Age'),
    Pliocene: inEnglish('Pliocene'),
    Miocene: inEnglish('Miocene'),
    Oligocene: inEnglish('Oligocene'),
    Eocene: inEnglish('Eocene'),
    Paleocene: inEnglish('Paleocene'),
    'Late Cretaceous': inEnglish('Cretaceous'),
    'Early Cretaceous': inEnglish('Cretaceous'),
    'Late Jurassic': inEnglish('Jurassic'),
    'Middle Jurassic': inEnglish('Jurassic'),
    'Early Jurassic': inEnglish('Jurassic'),
    'Late Triassic': inEnglish('Triassic'),
    'Middle Triassic': inEnglish('Triassic'),
    'Early Triassic': inEnglish('Triassic'),
    Lopingian: inEnglish('Permian'),
    Guadalupian: inEnglish('Permian'),
    Cisuralian: inEnglish('Permian'),
    Pennsylvanian: inEnglish('Coal Age'),
    Mississippian: inEnglish('Coal Age'),
    'Late Devonian': inEnglish('Devonian'),
    'Middle Devonian': inEnglish('Devonian'),
    'Early Devonian': inEnglish('Devonian'),
    Pridoli: inEnglish('Silurian'),
    Ludlow: inEnglish('Silurian'),
    Wenlock: inEnglish('Silurian'),
    Llandovery: inEnglish('Silurian'),
    'Late Ordovician': inEnglish('Ordovician'),
    'Middle Ordovician': inEnglish('Ordovician'),
    'Early Ordovician': inEnglish('Ordovician'),
    Furongian: inEnglish('Cambrian'),
    Miaolingian: inEnglish('Cambrian'),
    'Cambrian Series 3': inEnglish('Cambrian'),
    'Series 3': inEnglish('Cambrian'),
    'Cambrian Series 2': inEnglish('Cambrian'),
    'Series 2': inEnglish('Cambrian'),
    Terreneuvian: inEnglish('Cambrian'),
    Ediacaran: inEnglish('Ediacaran'),
    Cryogenian: { ANY: 'Cryogenian' },
    Tonian: { ANY: 'Tonian' },
    Stenian: { ANY: 'Stenian' },
    Ectasian: { ANY: 'Ectasian' },
    Calymmian: { ANY: 'Calymmian' },
    Statherian: { ANY: 'Statherian' },
    Orosirian: { ANY: 'Orosirian' },
    Rhyacian: { ANY: 'Rhyacian' },
    Siderian: { ANY: 'Siderian' },
    Neoarchean: { ANY: 'Neoarchean' },
    Mesoarchean: { ANY: 'Mesoarchean' },
    Paleoarchean: { ANY: 'Paleoarchean' },
    Eoarchean: { ANY: 'Eoarchean' },
    Hadean: { ANY: 'Hadean' },
  },
  nameQualified: {
    'Early Cretaceous': qualified(inEnglish('Cretaceous'), 'deeper'),
    'Middle Jurassic': qualified(inEnglish('Jurassic'), 'deeper'),
    'Early Jurassic': qualified(inEnglish('Jurassic'), 'even deeper'),
    'Middle Triassic': qualified(inEnglish('Triassic'), 'deeper'),
    'Early Triassic': qualified(inEnglish('Triassic'), 'even deeper'),
    Guadalupian: qualified(inEnglish('Permian'), 'deeper'),
    Cisuralian: qualified(inEnglish('Permian'), 'even deeper'),
    Mississippian: qualified(inEnglish('Coal Age'), 'deeper'),
    'Middle Devonian': qualified(inEnglish('Devonian'), 'deeper'),
    'Early Devonian': qualified(inEnglish('Devonian'), 'even deeper'),
    Ludlow: qualified(inEnglish('Silurian'), 'deeper'),
    Wenlock: qualified(inEnglish('Silurian'), 'even deeper'),
    Llandovery: qualified(inEnglish('Silurian'), 'deepest'),
    'Middle Ordovician': qualified(inEnglish('Ordovician'), 'deeper'),
    'Early Ordovician': qualified(inEnglish('Ordovician'), 'even deeper'),
    Miaolingian: qualified(inEnglish('Cambrian'), 'deeper'),
    'Cambrian Series 3': qualified(inEnglish('Cambrian'), 'deeper'),
    'Series 3': qualified(inEnglish('Cambrian'), 'deeper'),
    'Cambrian Series 2': qualified(inEnglish('Cambrian'), 'even deeper'),
    'Series 2': qualified(inEnglish('Cambrian'), 'even deeper'),
    Terreneuvian: qualified(inEnglish('Cambrian'), 'deepest'),
  },
};

/** The period's adjective in the three genders, and its noun. */
type Period = [neuter: string, feminine: string, masculine: string, name: string];

const holocene: Period = ['Голоценовое', 'Голоценовая', 'Голоценовый', 'Голоцен'];
const pliocene: Period = ['Плиоценовое', 'Плиоценовая', 'Плиоценовый', 'Плиоцен'];
const miocene: Period = ['Миоценовое', 'Миоценовая', 'Миоценовый', 'Миоцен'];
const oligocene: Period = ['Олигоценовое', 'Олигоценовая', 'Олигоценовый', 'Олигоцен'];
const eocene: Period = ['Эоценовое', 'Эоценовая', 'Эоценовый', 'Эоцен'];
const paleocene: Period = ['Палеоценовое', 'Палеоценовая', 'Палеоценовый', 'Палеоцен'];
const cretaceous: Period = ['Меловое', 'Меловая', 'Меловой', 'Меловой период'];
const jurassic: Period = ['Юрское', 'Юрская', 'Юрский', 'Юрский период'];
const triassic: Period = ['Триасовое', 'Триасовая', 'Триасовый', 'Триасовый период'];
const permian: Period = ['Пермское', 'Пермская', 'Пермский', 'Пермский период'];
const devonian: Period = ['Девонское', 'Девонская', 'Девонский', 'Девонский период'];
const silurian: Period = ['Силурийское', 'Силурийская', 'Силурийский', 'Силурийский период'];
const ordovician: Period = ['Ордовикское', 'Ордовикская', 'Ордовикский', 'Ордовикский период'];
const cambrian: Period = ['Кембрийское', 'Кембрийская', 'Кембрийский', 'Кембрийский период'];
const ediacaran: Period = ['Эдиакарское', 'Эдиакарская', 'Эдиакарский', 'Эдиакарский период'];

const inRussian = ([neuter, feminine, masculine, name]: Period): AlbumNames => ({
  MARINE: `${neuter} море`,
  TERRESTRIAL: `${feminine} суша`,
  MARGINAL: `${masculine} берег`,
  ANY: name,
});

/** For periods whose adjective is too long for a narrow line. */
const withGenitive = (genitive: string, name: string): AlbumNames => ({
  MARINE: `Море ${genitive}`,
  TERRESTRIAL: `Суша ${genitive}`,
  MARGINAL: `Берег ${genitive}`,
  ANY: name,
});
const pleistocene = withGenitive('плейстоцена', 'Плейстоцен');
const carboniferous = withGenitive('карбона', 'Карбон');

export const ru: Russian<typeof en> = {
  name: {
    Holocene: inRussian(holocene),
    Pleistocene: pleistocene,
    Pliocene: inRussian(pliocene),
    Miocene: inRussian(miocene),
    Oligocene: inRussian(oligocene),
    Eocene: inRussian(eocene),
    Paleocene: inRussian(paleocene),
    'Late Cretaceous': inRussian(cretaceous),
    'Early Cretaceous': inRussian(cretaceous),
    'Late Jurassic': inRussian(jurassic),
    'Middle Jurassic': inRussian(jurassic),
    'Early Jurassic': inRussian(jurassic),
    'Late Triassic': inRussian(triassic),
    'Middle Triassic': inRussian(triassic),
    'Early Triassic': inRussian(triassic),
    Lopingian: inRussian(permian),
    Guadalupian: inRussian(permian),
    Cisuralian: inRussian(permian),
    Pennsylvanian: carboniferous,
    Mississippian: carboniferous,
    'Late Devonian': inRussian(devonian),
    'Middle Devonian': inRussian(devonian),
    'Early Devonian': inRussian(devonian),
    Pridoli: inRussian(silurian),
    Ludlow: inRussian(silurian),
    Wenlock: inRussian(silurian),
    Llandovery: inRussian(silurian),
    'Late Ordovician': inRussian(ordovician),
    'Middle Ordovician': inRussian(ordovician),
    'Early Ordovician': inRussian(ordovician),
    Furongian: inRussian(cambrian),
    Miaolingian: inRussian(cambrian),
    'Cambrian Series 3': inRussian(cambrian),
    'Series 3': inRussian(cambrian),
    'Cambrian Series 2': inRussian(cambrian),
    'Series 2': inRussian(cambrian),
    Terreneuvian: inRussian(cambrian),
    Ediacaran: inRussian(ediacaran),
    Cryogenian: { ANY: 'Криогений' },
    Tonian: { ANY: 'Тоний' },
    Stenian: { ANY: 'Стений' },
    Ectasian: { ANY: 'Эктазий' },
    Calymmian: { ANY: 'Калимий' },
    Statherian: { ANY: 'Статерий' },
    Orosirian: { ANY: 'Орозирий' },
    Rhyacian: { ANY: 'Риасий' },
    Siderian: { ANY: 'Сидерий' },
    Neoarchean: { ANY: 'Неоархей' },
    Mesoarchean: { ANY: 'Мезоархей' },
    Paleoarchean: { ANY: 'Палеоархей' },
    Eoarchean: { ANY: 'Эоархей' },
    Hadean: { ANY: 'Катархей' },
  },
  nameQualified: {
    'Early Cretaceous': qualified(inRussian(cretaceous), 'глубже'),
    'Middle Jurassic': qualified(inRussian(jurassic), 'глубже'),
    'Early Jurassic': qualified(inRussian(jurassic), 'ещё глубже'),
    'Middle Triassic': qualified(inRussian(triassic), 'глубже'),
    'Early Triassic': qualified(inRussian(triassic), 'ещё глубже'),
    Guadalupian: qualified(inRussian(permian), 'глубже'),
    Cisuralian: qualified(inRussian(permian), 'ещё глубже'),
    Mississippian: qualified(carboniferous, 'глубже'),
    'Middle Devonian': qualified(inRussian(devonian), 'глубже'),
    'Early Devonian': qualified(inRussian(devonian), 'ещё глубже'),
    Ludlow: qualified(inRussian(silurian), 'глубже'),
    Wenlock: qualified(inRussian(silurian), 'ещё глубже'),
    Llandovery: qualified(inRussian(silurian), 'глубже всех'),
    'Middle Ordovician': qualified(inRussian(ordovician), 'глубже'),
    'Early Ordovician': qualified(inRussian(ordovician), 'ещё глубже'),
    Miaolingian: qualified(inRussian(cambrian), 'глубже'),
    'Cambrian Series 3': qualified(inRussian(cambrian), 'глубже'),
    'Series 3': qualified(inRussian(cambrian), 'глубже'),
    'Cambrian Series 2': qualified(inRussian(cambrian), 'ещё глубже'),
    'Series 2': qualified(inRussian(cambrian), 'ещё глубже'),
    Terreneuvian: qualified(inRussian(cambrian), 'глубже всех'),
  },
};
