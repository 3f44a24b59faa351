/** Columns: see genusTable.ts. */
export const cenozoicGenera = `
eoceneLand
Metasequoia; Dawn redwood; Метасеквойя; Hu and Cheng, 1948; Pinophyta Pinopsida Pinales Cupressaceae; 100-0; plant; COMMON; photoautotroph terrestrial; 400; Axel Heiberg Island, Nunavut; Buchanan Lake Formation; CA 79.92 -89.03; 47-41
Diplocynodon; Diplocynodon; Диплоцинодон; Pomel, 1847; Chordata Reptilia Crocodylia Alligatoridae; 60-14; vertebrate; COMMON; piscivore freshwater; 150; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47
Propalaeotherium; Propalaeotherium; Пропалеотерий; Gervais, 1849; Chordata Mammalia Perissodactyla Palaeotheriidae; 48-38; vertebrate; COMMON; frugivore terrestrial; 50; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47
Titanomyrma; Giant ant; Титаномирма; Archibald and others, 2011; Arthropoda Insecta Hymenoptera Formicidae; 50-44; generic; UNCOMMON; omnivore terrestrial; 6; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47
Eopelobates; Spadefoot toad; Чесночница; Parker, 1929; Chordata Amphibia Anura Pelobatidae; 50-3; vertebrate; UNCOMMON; insectivore freshwater; 20; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47
Palaeochiropteryx; Ancient bat; Палеохироптерикс; Revilliod, 1917; Chordata Mammalia Chiroptera Palaeochiropterygidae; 50-45; vertebrate; UNCOMMON; insectivore terrestrial; 6; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47
Gastornis; Gastornis; Гасторнис; Hébert, 1855; Chordata Aves Gastornithiformes Gastornithidae; 60-40; vertebrate; RARE; herbivore terrestrial; 40; Meudon, Paris; -; FR 48.81 2.24; 56-55
Eurotamandua; Eurotamandua; Евротамандуа; Storch, 1981; Chordata Mammalia Pholidota Eurotamanduidae; 48-47; vertebrate; VERY_RARE; insectivore terrestrial; 1; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47; 1
Darwinius; Darwinius; Дарвиний; Franzen and others, 2009; Chordata Mammalia Primates Adapidae; 48-47; vertebrate; SINGULAR; frugivore terrestrial; 1; Messel Pit, Hesse; Messel Formation; DE 49.92 8.75; 48-47; 1

eoceneSea
Nummulites; Nummulite; Нуммулит; Lamarck, 1801; Foraminifera - Rotaliida Nummulitidae; 59-28; generic; COMMON; photosymbiotic marine; 1000; Giza Plateau; Mokattam Formation; EG 29.98 31.13; 45-41
Turritella; Tower shell; Башенка; Lamarck, 1799; Mollusca Gastropoda - Turritellidae; 125-0; shell; COMMON; suspension_feeder marine; 2000; Grignon, Paris Basin; Calcaire grossier; FR 48.85 1.94; 46-43
Campanile; Campanile; Кампаниле; Fischer, 1884; Mollusca Gastropoda - Campanilidae; 70-0; shell; UNCOMMON; grazer marine; 60; Damery, Marne; Calcaire grossier; FR 49.07 3.88; 46-43
Harpactocarcinus; Crab; Краб; A. Milne-Edwards, 1862; Arthropoda Malacostraca Decapoda Zanthopsidae; 50-35; generic; UNCOMMON; carnivore marine; 40; Verona; -; IT 45.55 11.15; 48-42
Mene; Moonfish; Мене; Lacépède, 1803; Chordata Actinopterygii Carangiformes Menidae; 56-0; vertebrate; UNCOMMON; carnivore marine; 15; Monte Bolca, Verona; -; IT 45.60 11.21; 50-48
Eoplatax; Batfish; Эоплатакс; Blot, 1969; Chordata Actinopterygii Acanthuriformes Ephippidae; 50-48; vertebrate; RARE; omnivore marine; 2; Monte Bolca, Verona; -; IT 45.60 11.21; 50-48; 1
Basilosaurus; Basilosaurus; Базилозавр; Harlan, 1834; Chordata Mammalia Cetacea Basilosauridae; 41-34; vertebrate; VERY_RARE; carnivore marine; 40; Wadi al-Hitan, Faiyum; Gehannam Formation; EG 29.27 30.04; 40-37

mioceneSea
Chesapecten; Scallop; Морской гребешок; Ward and Blackwelder, 1975; Mollusca Bivalvia Pectinida Pectinidae; 19-2; shell; COMMON; suspension_feeder marine; 150; Westmoreland County, Virginia; Eastover Formation; US 38.17 -76.86; 9-6
Ecphora; Ecphora; Экфора; Conrad, 1843; Mollusca Gastropoda - Muricidae; 34-2; shell; COMMON; carnivore marine; 120; Calvert Cliffs, Maryland; St. Marys Formation; US 38.40 -76.41; 11-9
Clypeaster; Sea biscuit; Клипеастер; Lamarck, 1801; Echinodermata Echinoidea Clypeasteroida Clypeasteridae; 40-0; generic; COMMON; deposit_feeder marine; 400; Santa Manza, Corsica; -; FR 41.41 9.22; 18-16
Myliobatis; Eagle ray; Орляк; Cuvier, 1816; Chordata Chondrichthyes Myliobatiformes Myliobatidae; 66-0; vertebrate; COMMON; durophage marine; 500; Calvert Cliffs, Maryland; Calvert Formation; US 38.65 -76.53; 17-14
Squalodon; Squalodon; Скуалодон; Grateloup, 1840; Chordata Mammalia Cetacea Squalodontidae; 28-14; vertebrate; UNCOMMON; piscivore marine; 80; Léognan, Gironde; -; FR 44.73 -0.60; 21-18
Pelagornis; Pelagornis; Пелагорнис; Lartet, 1857; Chordata Aves Odontopterygiformes Pelagornithidae; 28-2; vertebrate; RARE; piscivore oceanic; 25; Sansan, Gers; -; FR 43.53 0.61; 15-13
Otodus; Megalodon; Мегалодон; Agassiz, 1838; Chordata Chondrichthyes Lamniformes Otodontidae; 66-3; vertebrate; RARE; carnivore marine; 400; Calvert Cliffs, Maryland; Calvert Formation; US 38.65 -76.53; 17-14
Livyatan; Livyatan; Левиафан; Lambert and others, 2010; Chordata Mammalia Cetacea Physeteridae; 10-8; vertebrate; SINGULAR; carnivore marine; 1; Cerro Colorado, Ica; Pisco Formation; PE -14.35 -75.90; 10-8; 1

pleistoceneLand
Mammuthus; Mammoth; Мамонт; Brookes, 1828; Chordata Mammalia Proboscidea Elephantidae; 5-0.004; vertebrate; COMMON; grazer terrestrial; 900; Beryozovka River, Yakutia; -; RU 67.50 156.00; 0.05-0.03
Equus; Horse; Лошадь; Linnaeus, 1758; Chordata Mammalia Perissodactyla Equidae; 4.5-0; vertebrate; COMMON; grazer terrestrial; 2000; Hagerman, Idaho; Glenns Ferry Formation; US 42.79 -114.95; 3.7-3.2
Bison; Bison; Бизон; Hamilton Smith, 1827; Chordata Mammalia Artiodactyla Bovidae; 2.6-0; vertebrate; COMMON; grazer terrestrial; 900; Fairbanks, Alaska; -; US 64.84 -147.72; 0.05-0.03
Ursus; Bear; Медведь; Linnaeus, 1758; Chordata Mammalia Carnivora Ursidae; 5.3-0; vertebrate; COMMON; omnivore terrestrial; 700; Zoolithenhöhle, Franconia; -; DE 49.78 11.28; 0.1-0.03
Coelodonta; Woolly rhinoceros; Шерстистый носорог; Bronn, 1831; Chordata Mammalia Perissodactyla Rhinocerotidae; 3.7-0.014; vertebrate; UNCOMMON; grazer terrestrial; 250; Starunia, Carpathians; -; UA 48.69 24.50; 0.05-0.03
Megaloceros; Giant deer; Большерогий олень; Brookes, 1828; Chordata Mammalia Artiodactyla Cervidae; 2-0.008; vertebrate; UNCOMMON; browser terrestrial; 200; Ballybetagh Bog, Dublin; -; IE 53.23 -6.19; 0.014-0.012
Panthera; Lion; Лев; Oken, 1816; Chordata Mammalia Carnivora Felidae; 6-0; vertebrate; UNCOMMON; carnivore terrestrial; 300; Gailenreuth, Franconia; -; DE 49.78 11.26; 0.1-0.03
Smilodon; Smilodon; Смилодон; Lund, 1842; Chordata Mammalia Carnivora Felidae; 2.5-0.01; vertebrate; RARE; carnivore terrestrial; 120; Rancho La Brea, California; -; US 34.06 -118.36; 0.04-0.011
Glyptodon; Glyptodon; Глиптодон; Owen, 1839; Chordata Mammalia Cingulata Glyptodontidae; 2.5-0.012; vertebrate; RARE; grazer terrestrial; 80; Buenos Aires Province; Luján Formation; AR -34.57 -59.11; 0.1-0.012
Elasmotherium; Elasmotherium; Эласмотерий; Fischer von Waldheim, 1808; Chordata Mammalia Perissodactyla Rhinocerotidae; 2.6-0.037; vertebrate; VERY_RARE; grazer terrestrial; 40; Saratov, Volga; -; RU 51.50 46.00; 0.3-0.1
Megatherium; Megatherium; Мегатерий; Cuvier, 1796; Chordata Mammalia Pilosa Megatheriidae; 2.6-0.011; vertebrate; VERY_RARE; browser terrestrial; 60; Luján, Buenos Aires; Luján Formation; AR -34.57 -59.11; 0.1-0.012
`;
