/** Columns: see genusTable.ts. */
export const paleozoicGenera = `
miaolingianSea
Olenoides; Spiny trilobite; Шипастый трилобит; Meek, 1877; Arthropoda Trilobita Corynexochida Dorypygidae; 518-497; trilobite; COMMON; carnivore marine; 300; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Elrathia; Utah trilobite; Трилобит из Юты; Walcott, 1924; Arthropoda Trilobita Ptychopariida Alokistocaridae; 509-500; trilobite; COMMON; deposit_feeder marine; 100; House Range, Utah; Wheeler Shale; US 39.25 -113.33; 507-504
Marrella; Marrella; Маррелла; Walcott, 1912; Arthropoda Marrellomorpha Marrellida Marrellidae; 508-505; generic; COMMON; deposit_feeder marine; 20; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Wiwaxia; Wiwaxia; Виваксия; Walcott, 1911; Mollusca - - Wiwaxiidae; 518-500; generic; UNCOMMON; grazer marine; 60; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Ottoia; Ottoia; Оттойя; Walcott, 1911; Priapulida - - Ottoiidae; 509-500; generic; COMMON; carnivore marine; 30; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Vauxia; Branching sponge; Ветвистая губка; Walcott, 1920; Porifera Demospongiae - Vauxiidae; 518-500; generic; UNCOMMON; suspension_feeder marine; 40; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Pikaia; Pikaia; Пикайя; Walcott, 1911; Chordata - - Pikaiidae; 508-505; generic; RARE; suspension_feeder marine; 5; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Anomalocaris; Anomalocaris; Аномалокарис; Whiteaves, 1892; Arthropoda Dinocaridida Radiodonta Anomalocarididae; 518-499; generic; RARE; carnivore marine; 50; Mount Stephen, British Columbia; Burgess Shale; CA 51.40 -116.43; 508-505
Opabinia; Opabinia; Опабиния; Walcott, 1912; Arthropoda Dinocaridida - Opabiniidae; 508-505; generic; VERY_RARE; carnivore marine; 5; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505
Hallucigenia; Hallucigenia; Галлюцигения; Conway Morris, 1977; Onychophora Xenusia - Hallucigeniidae; 518-505; generic; VERY_RARE; carnivore marine; 10; Walcott Quarry, Mount Field; Burgess Shale; CA 51.44 -116.47; 508-505

lateOrdovicianSea
Flexicalymene; Rolled trilobite; Свёрнутый трилобит; Shirley, 1936; Arthropoda Trilobita Phacopida Calymenidae; 470-430; trilobite; COMMON; deposit_feeder marine; 300; Cincinnati, Ohio; Kope Formation; US 39.10 -84.51; 451-449
Rafinesquina; Flat lamp shell; Плоский плеченог; Hall and Clarke, 1892; Brachiopoda Strophomenata Strophomenida Rafinesquinidae; 460-444; shell; COMMON; suspension_feeder marine; 700; Cincinnati, Ohio; Fairview Formation; US 39.10 -84.51; 450-448
Platystrophia; Ribbed lamp shell; Ребристый плеченог; King, 1850; Brachiopoda Rhynchonellata Orthida Platystrophiidae; 470-430; shell; COMMON; suspension_feeder marine; 800; Madison, Indiana; Liberty Formation; US 38.74 -85.38; 447-445
Grewingkia; Horn coral; Роговидный коралл; Dybowski, 1873; Cnidaria Anthozoa Stauriida Streptelasmatidae; 458-440; generic; COMMON; microcarnivore marine; 250; Richmond, Indiana; Whitewater Formation; US 39.83 -84.89; 447-445
Glyptocrinus; Sea lily; Морская лилия; Hall, 1847; Echinodermata Crinoidea Monobathrida Glyptocrinidae; 458-444; generic; UNCOMMON; suspension_feeder marine; 60; Maysville, Kentucky; Fairview Formation; US 38.64 -83.74; 450-448
Orthograptus; Graptolite; Граптолит; Lapworth, 1873; Hemichordata Pterobranchia Graptoloidea Diplograptidae; 460-440; generic; UNCOMMON; suspension_feeder marine; 400; Dob's Linn, Scotland; Hartfell Shale; GB 55.43 -3.27; 453-444
Isotelus; Giant trilobite; Изотелус; DeKay, 1824; Arthropoda Trilobita Asaphida Asaphidae; 468-444; trilobite; UNCOMMON; carnivore marine; 350; Trenton Falls, New York; Trenton Limestone; US 43.27 -75.16; 454-450
Astraspis; Astraspis; Астраспис; Walcott, 1892; Chordata Pteraspidomorpha Astraspidiformes Astraspididae; 458-450; vertebrate; RARE; suspension_feeder marine; 20; Cañon City, Colorado; Harding Sandstone; US 38.47 -105.26; 458-453
Cameroceras; Cameroceras; Камероцерас; Conrad, 1842; Mollusca Cephalopoda Endocerida Endoceratidae; 470-440; cephalopod; VERY_RARE; carnivore marine; 60; Middleville, New York; Trenton Limestone; US 43.14 -74.97; 454-450

wenlockSea
Calymene; Dudley bug; Калимена; Brongniart, 1822; Arthropoda Trilobita Phacopida Calymenidae; 444-419; trilobite; COMMON; deposit_feeder marine; 300; Wren's Nest, Dudley; Much Wenlock Limestone; GB 52.52 -2.10; 430-427
Halysites; Chain coral; Цепочечный коралл; Fischer von Waldheim, 1828; Cnidaria Anthozoa Heliolitida Halysitidae; 458-419; generic; COMMON; microcarnivore marine; 500; Wren's Nest, Dudley; Much Wenlock Limestone; GB 52.52 -2.10; 430-427
Favosites; Honeycomb coral; Сотовый коралл; Lamarck, 1816; Cnidaria Anthozoa Favositida Favositidae; 455-359; generic; COMMON; microcarnivore marine; 1500; Gotland; Visby Formation; SE 57.64 18.29; 434-432
Atrypa; Round lamp shell; Круглый плеченог; Dalman, 1828; Brachiopoda Rhynchonellata Atrypida Atrypidae; 444-372; shell; COMMON; suspension_feeder marine; 1800; Gotland; Slite Beds; SE 57.71 18.80; 431-429
Dalmanites; Dalmanites; Далманитес; Barrande, 1852; Arthropoda Trilobita Phacopida Dalmanitidae; 444-393; trilobite; UNCOMMON; carnivore marine; 250; Wren's Nest, Dudley; Much Wenlock Limestone; GB 52.52 -2.10; 430-427
Monograptus; Monograptus; Монограптус; Geinitz, 1852; Hemichordata Pterobranchia Graptoloidea Monograptidae; 440-407; generic; UNCOMMON; suspension_feeder marine; 900; Builth Wells, Wales; Builth Mudstones; GB 52.15 -3.40; 432-428
Crotalocrinites; Crotalocrinites; Кроталокринитес; Austin and Austin, 1843; Echinodermata Crinoidea Cladida Crotalocrinitidae; 433-419; generic; UNCOMMON; suspension_feeder marine; 60; Wren's Nest, Dudley; Much Wenlock Limestone; GB 52.52 -2.10; 430-427
Dawsonoceras; Dawsonoceras; Доусоноцерас; Hyatt, 1884; Mollusca Cephalopoda Orthocerida Dawsonoceratidae; 438-419; cephalopod; UNCOMMON; carnivore marine; 120; Wren's Nest, Dudley; Much Wenlock Limestone; GB 52.52 -2.10; 430-427
Eurypterus; Sea scorpion; Ракоскорпион; DeKay, 1825; Arthropoda Merostomata Eurypterida Eurypteridae; 432-418; generic; RARE; carnivore brackish; 60; Saaremaa; Rootsiküla Formation; EE 58.33 22.00; 430-427

lateDevonianSea
Manticoceras; Goniatite; Гониатит; Hyatt, 1884; Mollusca Cephalopoda Agoniatitida Gephuroceratidae; 383-372; cephalopod; COMMON; carnivore marine; 300; Büdesheim, Eifel; -; DE 50.22 6.56; 376-372
Cyrtospirifer; Stone butterfly; Каменная бабочка; Nalivkin, 1924; Brachiopoda Rhynchonellata Spiriferida Cyrtospiriferidae; 385-359; shell; COMMON; suspension_feeder marine; 500; Ferques, Boulonnais; Ferques Formation; FR 50.83 1.76; 378-375
Phillipsastrea; Star coral; Звёздчатый коралл; d'Orbigny, 1849; Cnidaria Anthozoa Stauriida Phillipsastreidae; 393-372; generic; COMMON; microcarnivore marine; 200; Torquay, Devon; -; GB 50.46 -3.52; 383-375
Clymenia; Clymenia; Климения; Münster, 1834; Mollusca Cephalopoda Clymeniida Clymeniidae; 365-359; cephalopod; UNCOMMON; carnivore marine; 60; Schübelhammer, Franconia; -; DE 50.24 11.60; 363-359
Trimerocephalus; Blind trilobite; Слепой трилобит; McCoy, 1849; Arthropoda Trilobita Phacopida Phacopidae; 372-363; trilobite; UNCOMMON; deposit_feeder marine; 60; Newton Abbot, Devon; -; GB 50.53 -3.61; 371-366
Cladoselache; Cladoselache; Кладоселахия; Dean, 1894; Chordata Chondrichthyes Symmoriiformes Cladoselachidae; 372-359; vertebrate; RARE; piscivore marine; 10; Cleveland, Ohio; Cleveland Shale; US 41.42 -81.85; 361-359
Titanichthys; Titanichthys; Титанихтис; Newberry, 1885; Chordata Placodermi Arthrodira Titanichthyidae; 372-359; vertebrate; RARE; suspension_feeder marine; 10; Cleveland, Ohio; Cleveland Shale; US 41.42 -81.85; 361-359
Dunkleosteus; Dunkleosteus; Дунклеостей; Lehman, 1956; Chordata Placodermi Arthrodira Dunkleosteidae; 382-359; vertebrate; VERY_RARE; carnivore marine; 20; Cleveland, Ohio; Cleveland Shale; US 41.42 -81.85; 361-359

lateDevonianCoast
Bothriolepis; Bothriolepis; Ботриолепис; Eichwald, 1840; Chordata Placodermi Antiarchi Bothriolepididae; 388-359; vertebrate; COMMON; detritivore freshwater; 200; Miguasha, Quebec; Escuminac Formation; CA 48.11 -66.37; 380-375
Archaeopteris; Archaeopteris; Археоптерис; Dawson, 1871; Pteridophyta Progymnospermopsida Archaeopteridales Archaeopteridaceae; 385-359; plant; COMMON; photoautotroph terrestrial; 150; Red Hill, Pennsylvania; Catskill Formation; US 41.34 -77.68; 362-360
Eusthenopteron; Eusthenopteron; Эустеноптерон; Whiteaves, 1881; Chordata Osteichthyes - Tristichopteridae; 385-375; vertebrate; UNCOMMON; piscivore freshwater; 15; Miguasha, Quebec; Escuminac Formation; CA 48.11 -66.37; 380-375
Holoptychius; Holoptychius; Голоптихий; Agassiz, 1839; Chordata Osteichthyes Porolepiformes Holoptychiidae; 385-359; vertebrate; UNCOMMON; piscivore freshwater; 100; Dura Den, Fife; -; GB 56.29 -2.96; 365-360
Acanthostega; Acanthostega; Акантостега; Jarvik, 1952; Chordata Amphibia - Acanthostegidae; 365-360; vertebrate; VERY_RARE; piscivore freshwater; 5; Stensiö Bjerg, East Greenland; Britta Dal Formation; GL 73.35 -22.60; 363-360
Ichthyostega; Ichthyostega; Ихтиостега; Säve-Söderbergh, 1932; Chordata Amphibia - Ichthyostegidae; 365-360; vertebrate; VERY_RARE; piscivore freshwater; 10; Gauss Peninsula, East Greenland; Aina Dal Formation; GL 73.30 -22.50; 365-360
Tiktaalik; Tiktaalik; Тиктаалик; Daeschler, Shubin and Jenkins, 2006; Chordata Osteichthyes - -; 376-374; vertebrate; SINGULAR; piscivore freshwater; 1; Ellesmere Island, Nunavut; Fram Formation; CA 77.17 -86.27; 376-374; 1

pennsylvanianLand
Lepidodendron; Scale tree; Лепидодендрон; Sternberg, 1820; Lycopodiophyta Lycopodiopsida Lepidodendrales Lepidodendraceae; 345-299; plant; COMMON; photoautotroph terrestrial; 900; Joggins, Nova Scotia; Joggins Formation; CA 45.69 -64.45; 318-315
Calamites; Giant horsetail; Каламит; Brongniart, 1828; Equisetophyta Equisetopsida Equisetales Calamitaceae; 345-270; plant; COMMON; photoautotroph terrestrial; 900; Saarbrücken; -; DE 49.24 7.00; 312-307
Neuropteris; Seed fern; Невроптерис; Sternberg, 1825; Pteridophyta - Medullosales Neurodontopteridaceae; 325-290; plant; COMMON; photoautotroph terrestrial; 800; Mazon Creek, Illinois; Francis Creek Shale; US 41.30 -88.20; 310-307
Cordaites; Cordaites; Кордаит; Unger, 1850; Pinophyta Cordaitopsida Cordaitales Cordaitaceae; 325-252; plant; UNCOMMON; photoautotroph terrestrial; 400; Břasy, Bohemia; -; CZ 49.84 13.58; 312-307
Euproops; Euproops; Эупроопс; Meek, 1867; Arthropoda Xiphosura Xiphosurida Euproopidae; 319-299; generic; UNCOMMON; detritivore brackish; 40; Mazon Creek, Illinois; Francis Creek Shale; US 41.30 -88.20; 310-307
Dendrerpeton; Dendrerpeton; Дендрерпетон; Owen, 1853; Chordata Amphibia Temnospondyli Dendrerpetidae; 318-310; vertebrate; UNCOMMON; insectivore terrestrial; 5; Joggins, Nova Scotia; Joggins Formation; CA 45.69 -64.45; 318-315
Hylonomus; Hylonomus; Гилономус; Dawson, 1860; Chordata Reptilia - Protorothyrididae; 318-315; vertebrate; RARE; insectivore terrestrial; 2; Joggins, Nova Scotia; Joggins Formation; CA 45.69 -64.45; 318-315; 1
Meganeura; Giant dragonfly; Меганевра; Brongniart, 1885; Arthropoda Insecta Meganisoptera Meganeuridae; 305-299; generic; RARE; insectivore terrestrial; 3; Commentry, Allier; -; FR 46.29 2.74; 303-299
Arthropleura; Giant millipede; Артроплевра; Jordan, 1854; Arthropoda Diplopoda Arthropleurida Arthropleuridae; 345-290; generic; VERY_RARE; detritivore terrestrial; 40; Montceau-les-Mines; -; FR 46.67 4.37; 305-299

cisuralianLand
Walchia; Walchia; Вальхия; Sternberg, 1825; Pinophyta Pinopsida Voltziales Utrechtiaceae; 307-265; plant; COMMON; photoautotroph terrestrial; 250; Lodève, Hérault; -; FR 43.73 3.32; 290-285
Autunia; Autunia; Аутуния; Krasser, 1919; Pteridophyta - Peltaspermales Peltaspermaceae; 303-265; plant; COMMON; photoautotroph terrestrial; 150; Autun, Burgundy; -; FR 46.95 4.30; 299-290
Eryops; Eryops; Эриопс; Cope, 1877; Chordata Amphibia Temnospondyli Eryopidae; 299-275; vertebrate; COMMON; piscivore freshwater; 120; Baylor County, Texas; Nocona Formation; US 33.62 -99.21; 290-283
Orthacanthus; Orthacanthus; Ортакант; Agassiz, 1843; Chordata Chondrichthyes Xenacanthiformes Orthacanthidae; 320-270; vertebrate; UNCOMMON; piscivore freshwater; 150; Archer County, Texas; Archer City Formation; US 33.62 -98.69; 297-293
Diplocaulus; Diplocaulus; Диплокаул; Cope, 1877; Chordata Amphibia Nectridea Diplocaulidae; 306-270; vertebrate; UNCOMMON; piscivore freshwater; 100; Baylor County, Texas; Clear Fork Group; US 33.62 -99.21; 280-275
Seymouria; Seymouria; Сеймурия; Broili, 1904; Chordata Amphibia Seymouriamorpha Seymouriidae; 290-272; vertebrate; UNCOMMON; insectivore terrestrial; 30; Seymour, Texas; Clear Fork Group; US 33.59 -99.26; 280-275
Edaphosaurus; Edaphosaurus; Эдафозавр; Cope, 1882; Chordata Synapsida Pelycosauria Edaphosauridae; 303-275; vertebrate; RARE; herbivore terrestrial; 70; Archer County, Texas; Archer City Formation; US 33.62 -98.69; 297-293
Dimetrodon; Dimetrodon; Диметродон; Cope, 1878; Chordata Synapsida Pelycosauria Sphenacodontidae; 295-270; vertebrate; RARE; carnivore terrestrial; 250; Baylor County, Texas; Clear Fork Group; US 33.62 -99.21; 280-275
`;
