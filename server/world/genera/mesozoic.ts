/** Columns: see genusTable.ts. */
export const mesozoicGenera = `
middleTriassicSea
Ceratites; Ceratite; Цератит; de Haan, 1825; Mollusca Cephalopoda Ceratitida Ceratitidae; 244-237; cephalopod; COMMON; ammonite; carnivore marine; 300; Würzburg, Franconia; Upper Muschelkalk; DE 49.79 9.95; 242-239
Encrinus; Sea lily; Морская лилия; Lamarck, 1801; Echinodermata Crinoidea Encrinida Encrinidae; 247-235; generic; COMMON; crinoid; suspension_feeder marine; 150; Erkerode, Lower Saxony; Trochitenkalk; DE 52.20 10.70; 242-240
Coenothyris; Smooth lamp shell; Гладкий плеченог; Douvillé, 1879; Brachiopoda Rhynchonellata Terebratulida Dielasmatidae; 247-237; shell; COMMON; brachiopod; suspension_feeder marine; 200; Rüdersdorf, Berlin; Muschelkalk; DE 52.48 13.78; 245-241
Saurichthys; -; Заурихтис; Agassiz, 1834; Chordata Actinopterygii Saurichthyiformes Saurichthyidae; 252-200; vertebrate; UNCOMMON; fish; piscivore marine; 150; Monte San Giorgio; Besano Formation; CH 45.91 8.95; 243-241
Mixosaurus; -; Миксозавр; Baur, 1887; Chordata Reptilia Ichthyosauria Mixosauridae; 247-237; vertebrate; UNCOMMON; ichthyosaur; piscivore marine; 50; Besano, Lombardy; Besano Formation; IT 45.89 8.89; 243-241
Nothosaurus; -; Нотозавр; Münster, 1834; Chordata Reptilia Nothosauroidea Nothosauridae; 247-228; vertebrate; UNCOMMON; plesiosaur; piscivore coastal; 150; Bayreuth, Franconia; Upper Muschelkalk; DE 49.95 11.58; 242-239
Placodus; -; Плакодус; Agassiz, 1833; Chordata Reptilia Placodontia Placodontidae; 247-237; vertebrate; RARE; lizard; durophage coastal; 60; Bayreuth, Franconia; Upper Muschelkalk; DE 49.95 11.58; 242-239
Tanystropheus; -; Танистрофей; Meyer, 1852; Chordata Reptilia - Tanystropheidae; 247-228; vertebrate; VERY_RARE; lizard; piscivore coastal; 40; Monte San Giorgio; Besano Formation; CH 45.91 8.95; 243-241

lateTriassicLand
Araucarioxylon; Petrified tree; Окаменелое дерево; Kraus, 1870; Pinophyta Pinopsida Pinales Araucariaceae; 250-100; plant; COMMON; pine; photoautotroph terrestrial; 150; Petrified Forest, Arizona; Chinle Formation; US 34.99 -109.79; 220-210
Neocalamites; -; Неокаламитес; Halle, 1908; Equisetophyta Equisetopsida Equisetales Equisetaceae; 252-150; plant; COMMON; horsetail; photoautotroph terrestrial; 200; Bjuv, Scania; Höganäs Formation; SE 56.08 12.91; 206-201
Plateosaurus; -; Платеозавр; Meyer, 1837; Chordata Saurischia Sauropodomorpha Plateosauridae; 227-204; vertebrate; UNCOMMON; sauropod; herbivore terrestrial; 60; Trossingen, Swabia; Trossingen Formation; DE 48.07 8.63; 211-204
Metoposaurus; -; Метопозавр; Lydekker, 1890; Chordata Amphibia Temnospondyli Metoposauridae; 235-220; vertebrate; UNCOMMON; earlyTetrapod; piscivore freshwater; 30; Krasiejów, Opole; -; PL 50.66 18.27; 230-222
Placerias; -; Плацериас; Lucas, 1904; Chordata Synapsida Dicynodontia Stahleckeriidae; 230-210; vertebrate; UNCOMMON; -; herbivore terrestrial; 15; St Johns, Arizona; Chinle Formation; US 34.48 -109.43; 224-219
Coelophysis; -; Целофизис; Cope, 1889; Chordata Saurischia Theropoda Coelophysidae; 221-201; vertebrate; RARE; theropod; carnivore terrestrial; 30; Ghost Ranch, New Mexico; Chinle Formation; US 36.33 -106.47; 208-203
Desmatosuchus; -; Десматозух; Case, 1920; Chordata Reptilia Aetosauria Stagonolepididae; 228-208; vertebrate; RARE; ankylosaur; herbivore terrestrial; 40; Crosby County, Texas; Dockum Group; US 33.62 -101.30; 225-218
Postosuchus; -; Постозух; Chatterjee, 1985; Chordata Reptilia Rauisuchia Rauisuchidae; 228-203; vertebrate; RARE; -; carnivore terrestrial; 20; Garza County, Texas; Cooper Canyon Formation; US 33.09 -101.27; 220-210
Eudimorphodon; -; Эудиморфодон; Zambelli, 1973; Chordata Reptilia Pterosauria Eudimorphodontidae; 215-203; vertebrate; VERY_RARE; pterosaur; piscivore coastal; 5; Cene, Bergamo; Zorzino Limestone; IT 45.77 9.75; 212-208

earlyJurassicSea
Dactylioceras; Snakestone; Змеиный камень; Hyatt, 1867; Mollusca Cephalopoda Ammonitida Dactylioceratidae; 184-180; cephalopod; COMMON; ammonite; carnivore marine; 500; Whitby, Yorkshire; Whitby Mudstone; GB 54.49 -0.61; 183-180
Gryphaea; Devil's toenail; Чёртов ноготь; Lamarck, 1801; Mollusca Bivalvia Ostreida Gryphaeidae; 210-60; shell; COMMON; oyster; suspension_feeder marine; 900; Scunthorpe, Lincolnshire; Frodingham Ironstone; GB 53.59 -0.65; 197-193
Passaloteuthis; Thunderstone; Чёртов палец; Lissajous, 1915; Mollusca Cephalopoda Belemnitida Passaloteuthididae; 193-180; cephalopod; COMMON; belemnite; carnivore marine; 100; Charmouth, Dorset; Charmouth Mudstone; GB 50.73 -2.90; 193-187
Pentacrinites; Sea lily; Пентакринитес; Blumenbach, 1804; Echinodermata Crinoidea Isocrinida Pentacrinitidae; 208-145; generic; UNCOMMON; crinoid; suspension_feeder marine; 150; Lyme Regis, Dorset; Charmouth Mudstone; GB 50.73 -2.93; 199-191
Dapedium; -; Дапедиум; Leach, 1822; Chordata Actinopterygii Dapediiformes Dapediidae; 208-175; vertebrate; UNCOMMON; fish; durophage marine; 40; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 201-196
Stenopterygius; -; Стеноптеригий; Jaekel, 1904; Chordata Reptilia Ichthyosauria Stenopterygiidae; 183-170; vertebrate; UNCOMMON; ichthyosaur; piscivore marine; 60; Holzmaden, Swabia; Posidonia Shale; DE 48.63 9.52; 183-180
Ichthyosaurus; Fish lizard; Ихтиозавр; De la Beche and Conybeare, 1821; Chordata Reptilia Ichthyosauria Ichthyosauridae; 201-190; vertebrate; RARE; ichthyosaur; piscivore marine; 60; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 201-196
Plesiosaurus; -; Плезиозавр; De la Beche and Conybeare, 1821; Chordata Reptilia Plesiosauria Plesiosauridae; 199-175; vertebrate; RARE; plesiosaur; piscivore marine; 40; Lyme Regis, Dorset; Charmouth Mudstone; GB 50.73 -2.93; 199-191
Temnodontosaurus; -; Темнодонтозавр; Lydekker, 1889; Chordata Reptilia Ichthyosauria Temnodontosauridae; 200-175; vertebrate; VERY_RARE; ichthyosaur; carnivore marine; 20; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 200-196

lateJurassicCoast
Perisphinctes; Ribbed ammonite; Ребристый аммонит; Waagen, 1869; Mollusca Cephalopoda Ammonitida Perisphinctidae; 164-152; cephalopod; COMMON; ammonite; carnivore marine; 400; Weymouth, Dorset; Corallian Group; GB 50.61 -2.45; 161-157
Aeger; -; Эгер; Münster, 1839; Arthropoda Malacostraca Decapoda Aegeridae; 235-100; generic; COMMON; shrimp; detritivore marine; 30; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Saccocoma; Floating sea lily; Плавучая морская лилия; Agassiz, 1836; Echinodermata Crinoidea Roveacrinida Saccocomidae; 164-140; generic; COMMON; starfish; suspension_feeder oceanic; 40; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Mesolimulus; Horseshoe crab; Мезолимул; Størmer, 1952; Arthropoda Xiphosura Xiphosurida Limulidae; 244-94; generic; UNCOMMON; horseshoeCrab; detritivore lagoonal; 15; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149
Cymatophlebia; Dragonfly; Циматофлебия; Deichmüller, 1886; Arthropoda Insecta Odonata Cymatophlebiidae; 155-125; generic; UNCOMMON; dragonfly; insectivore terrestrial; 20; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Aspidorhynchus; -; Аспидоринх; Agassiz, 1833; Chordata Actinopterygii Aspidorhynchiformes Aspidorhynchidae; 170-113; vertebrate; UNCOMMON; fish; piscivore marine; 30; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149
Rhamphorhynchus; -; Рамфоринх; Meyer, 1846; Chordata Reptilia Pterosauria Rhamphorhynchidae; 164-148; vertebrate; RARE; pterosaur; piscivore coastal; 40; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Pterodactylus; Pterodactyl; Птеродактиль; Cuvier, 1809; Chordata Reptilia Pterosauria Pterodactylidae; 151-148; vertebrate; RARE; pterosaur; piscivore coastal; 20; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Compsognathus; -; Компсогнат; Wagner, 1859; Chordata Saurischia Theropoda Compsognathidae; 151-145; vertebrate; VERY_RARE; theropod; insectivore terrestrial; 2; Riedenburg, Bavaria; -; DE 48.96 11.68; 151-149; 2
Archaeopteryx; First bird; Археоптерикс; Meyer, 1861; Chordata Saurischia Theropoda Archaeopterygidae; 151-148; vertebrate; SINGULAR; archaeopteryx; carnivore terrestrial; 10; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149

lateJurassicLand
Camarasaurus; -; Камаразавр; Cope, 1877; Chordata Saurischia Sauropoda Camarasauridae; 155-145; vertebrate; COMMON; sauropod; herbivore terrestrial; 100; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Araucaria; Monkey puzzle; Араукария; Jussieu, 1789; Pinophyta Pinopsida Pinales Araucariaceae; 170-0; plant; COMMON; pine; photoautotroph terrestrial; 200; Cerro Cuadrado, Santa Cruz; La Matilde Formation; AR -47.91 -67.86; 166-157
Ginkgo; Maidenhair tree; Гинкго; Linnaeus, 1771; Ginkgophyta Ginkgoopsida Ginkgoales Ginkgoaceae; 170-0; plant; COMMON; ginkgo; photoautotroph terrestrial; 400; Yima, Henan; Yima Formation; CN 34.72 111.87; 174-164
Allosaurus; -; Аллозавр; Marsh, 1877; Chordata Saurischia Theropoda Allosauridae; 155-145; vertebrate; UNCOMMON; theropod; carnivore terrestrial; 120; Cleveland-Lloyd Quarry, Utah; Morrison Formation; US 39.32 -110.69; 153-148
Camptosaurus; -; Камптозавр; Marsh, 1885; Chordata Ornithischia Ornithopoda Camptosauridae; 156-146; vertebrate; UNCOMMON; ornithopod; herbivore terrestrial; 40; Como Bluff, Wyoming; Morrison Formation; US 41.90 -106.05; 153-148
Diplodocus; -; Диплодок; Marsh, 1878; Chordata Saurischia Sauropoda Diplodocidae; 154-148; vertebrate; RARE; sauropod; herbivore terrestrial; 60; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Apatosaurus; -; Апатозавр; Marsh, 1877; Chordata Saurischia Sauropoda Diplodocidae; 154-148; vertebrate; RARE; sauropod; herbivore terrestrial; 60; Morrison, Colorado; Morrison Formation; US 39.65 -105.19; 153-148
Stegosaurus; -; Стегозавр; Marsh, 1877; Chordata Ornithischia Stegosauria Stegosauridae; 155-145; vertebrate; RARE; stegosaur; herbivore terrestrial; 80; Morrison, Colorado; Morrison Formation; US 39.65 -105.19; 153-148
Ceratosaurus; -; Цератозавр; Marsh, 1884; Chordata Saurischia Theropoda Ceratosauridae; 154-145; vertebrate; VERY_RARE; theropod; carnivore terrestrial; 20; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Brachiosaurus; -; Брахиозавр; Riggs, 1903; Chordata Saurischia Sauropoda Brachiosauridae; 154-150; vertebrate; VERY_RARE; sauropod; herbivore terrestrial; 15; Grand Junction, Colorado; Morrison Formation; US 39.07 -108.70; 153-150

earlyCretaceousLand
Weichselia; -; Вейхзелия; Stiehler, 1857; Pteridophyta Polypodiopsida - Matoniaceae; 165-93; plant; COMMON; fern; photoautotroph terrestrial; 150; Bernissart, Hainaut; Sainte-Barbe Clays; BE 50.47 3.65; 126-122
Psittacosaurus; Parrot lizard; Ящер-попугай; Osborn, 1923; Chordata Ornithischia Ceratopsia Psittacosauridae; 126-101; vertebrate; COMMON; ornithopod; herbivore terrestrial; 100; Öösh, Övörkhangai; Öösh Formation; MN 45.50 102.90; 125-110
Iguanodon; -; Игуанодон; Mantell, 1825; Chordata Ornithischia Ornithopoda Iguanodontidae; 126-122; vertebrate; COMMON; ornithopod; herbivore terrestrial; 60; Bernissart, Hainaut; Sainte-Barbe Clays; BE 50.47 3.65; 126-122
Confuciusornis; -; Конфуциусорнис; Hou and others, 1995; Chordata Aves Confuciusornithiformes Confuciusornithidae; 126-118; vertebrate; UNCOMMON; bird; omnivore terrestrial; 30; Sihetun, Liaoning; Yixian Formation; CN 41.59 120.79; 126-123
Archaefructus; Early flower; Архефруктус; Sun and others, 1998; Angiospermae Dicotyledoneae - Archaefructaceae; 126-122; plant; RARE; -; photoautotroph freshwater; 4; Huangbanjigou, Liaoning; Yixian Formation; CN 41.61 120.83; 126-123; 2
Repenomamus; -; Репеномам; Li and others, 2000; Chordata Mammalia Eutriconodonta Gobiconodontidae; 126-122; vertebrate; RARE; smallMammal; carnivore terrestrial; 6; Lujiatun, Liaoning; Yixian Formation; CN 41.60 120.91; 126-123
Microraptor; -; Микрораптор; Xu, Zhou and Wang, 2000; Chordata Saurischia Theropoda Dromaeosauridae; 122-118; vertebrate; RARE; archaeopteryx; carnivore terrestrial; 15; Chaoyang, Liaoning; Jiufotang Formation; CN 41.57 120.45; 122-119
Deinonychus; Terrible claw; Дейноних; Ostrom, 1969; Chordata Saurischia Theropoda Dromaeosauridae; 115-108; vertebrate; VERY_RARE; raptor; carnivore terrestrial; 12; Bridger, Montana; Cloverly Formation; US 45.29 -108.91; 115-108
Baryonyx; Heavy claw; Барионикс; Charig and Milner, 1986; Chordata Saurischia Theropoda Spinosauridae; 130-125; vertebrate; VERY_RARE; theropod; piscivore terrestrial; 10; Ockley, Surrey; Weald Clay; GB 51.14 -0.38; 130-126

lateCretaceousSea
Belemnitella; Thunderstone; Чёртов палец; d'Orbigny, 1840; Mollusca Cephalopoda Belemnitida Belemnitellidae; 86-66; cephalopod; COMMON; belemnite; carnivore marine; 300; Norwich, Norfolk; Chalk Group; GB 52.64 1.29; 76-72
Micraster; Heart urchin; Сердцевидный ёж; Agassiz, 1836; Echinodermata Echinoidea Spatangoida Micrasteridae; 94-62; generic; COMMON; urchin; deposit_feeder marine; 300; Dover, Kent; Chalk Group; GB 51.13 1.35; 90-86
Inoceramus; -; Иноцерам; Sowerby, 1814; Mollusca Bivalvia Praecardiida Inoceramidae; 190-66; shell; COMMON; scallop; suspension_feeder marine; 1500; Folkestone, Kent; Gault; GB 51.08 1.19; 110-101
Baculites; Walking stick ammonite; Бакулитес; Lamarck, 1799; Mollusca Cephalopoda Ammonitida Baculitidae; 93-66; cephalopod; COMMON; orthocone; carnivore marine; 900; Cannonball River, South Dakota; Pierre Shale; US 45.60 -102.50; 76-72
Pteranodon; -; Птеранодон; Marsh, 1876; Chordata Reptilia Pterosauria Pteranodontidae; 88-80; vertebrate; UNCOMMON; pterosaur; piscivore coastal; 60; Smoky Hill River, Kansas; Niobrara Chalk; US 38.80 -100.90; 86-82
Xiphactinus; -; Ксифактин; Leidy, 1870; Chordata Actinopterygii Ichthyodectiformes Ichthyodectidae; 112-66; vertebrate; UNCOMMON; fish; piscivore marine; 80; Gove County, Kansas; Niobrara Chalk; US 38.90 -100.50; 87-82
Hesperornis; Toothed diver; Гесперорнис; Marsh, 1872; Chordata Aves Hesperornithiformes Hesperornithidae; 84-72; vertebrate; UNCOMMON; bird; piscivore marine; 40; Smoky Hill River, Kansas; Niobrara Chalk; US 38.80 -100.90; 84-82
Mosasaurus; -; Мозазавр; Conybeare, 1822; Chordata Reptilia Squamata Mosasauridae; 82-66; vertebrate; RARE; mosasaur; carnivore marine; 100; St Pietersberg, Maastricht; Maastricht Formation; NL 50.82 5.69; 68-66
Elasmosaurus; -; Эласмозавр; Cope, 1868; Chordata Reptilia Plesiosauria Elasmosauridae; 81-77; vertebrate; VERY_RARE; plesiosaur; piscivore marine; 1; Logan County, Kansas; Pierre Shale; US 38.80 -101.20; 81-80; 1
Archelon; Giant turtle; Архелон; Wieland, 1896; Chordata Reptilia Testudines Protostegidae; 80-72; vertebrate; VERY_RARE; seaTurtle; carnivore marine; 4; Custer County, South Dakota; Pierre Shale; US 43.55 -102.90; 76-72

lateCretaceousLand
Edmontosaurus; -; Эдмонтозавр; Lambe, 1917; Chordata Ornithischia Ornithopoda Hadrosauridae; 73-66; vertebrate; COMMON; ornithopod; herbivore terrestrial; 120; Red Deer River, Alberta; Horseshoe Canyon Formation; CA 51.93 -112.97; 73-70
Protoceratops; -; Протоцератопс; Granger and Gregory, 1923; Chordata Ornithischia Ceratopsia Protoceratopsidae; 75-71; vertebrate; COMMON; hornedDinosaur; herbivore terrestrial; 50; Bayanzag, Ömnögovi; Djadochta Formation; MN 44.14 103.73; 75-71
Sabalites; Palm; Пальма; Saporta, 1865; Angiospermae - Arecales Arecaceae; 85-5; plant; COMMON; palm; photoautotroph terrestrial; 200; Aix-en-Provence; -; FR 43.53 5.45; 28-23
Triceratops; -; Трицератопс; Marsh, 1889; Chordata Ornithischia Ceratopsia Ceratopsidae; 68-66; vertebrate; UNCOMMON; hornedDinosaur; herbivore terrestrial; 120; Niobrara County, Wyoming; Lance Formation; US 43.10 -104.50; 68-66
Struthiomimus; Ostrich mimic; Струтиомим; Osborn, 1917; Chordata Saurischia Theropoda Ornithomimidae; 77-66; vertebrate; UNCOMMON; theropod; omnivore terrestrial; 30; Red Deer River, Alberta; Dinosaur Park Formation; CA 50.76 -111.50; 77-75
Parasaurolophus; -; Паразауролоф; Parks, 1922; Chordata Ornithischia Ornithopoda Hadrosauridae; 77-73; vertebrate; RARE; ornithopod; herbivore terrestrial; 12; Sand Creek, Alberta; Dinosaur Park Formation; CA 50.75 -111.52; 77-75
Velociraptor; -; Велоцираптор; Osborn, 1924; Chordata Saurischia Theropoda Dromaeosauridae; 75-71; vertebrate; RARE; raptor; carnivore terrestrial; 20; Bayanzag, Ömnögovi; Djadochta Formation; MN 44.14 103.73; 75-71
Ankylosaurus; Fused lizard; Анкилозавр; Brown, 1908; Chordata Ornithischia Ankylosauria Ankylosauridae; 68-66; vertebrate; VERY_RARE; ankylosaur; herbivore terrestrial; 8; Gilbert Creek, Montana; Hell Creek Formation; US 47.50 -106.90; 68-66
Tyrannosaurus; Tyrant lizard; Тираннозавр; Osborn, 1905; Chordata Saurischia Theropoda Tyrannosauridae; 68-66; vertebrate; VERY_RARE; tyrannosaur; carnivore terrestrial; 70; Garfield County, Montana; Hell Creek Formation; US 47.40 -106.90; 68-66
Quetzalcoatlus; -; Кетцалькоатль; Lawson, 1975; Chordata Reptilia Pterosauria Azhdarchidae; 68-66; vertebrate; SINGULAR; pterosaur; carnivore terrestrial; 4; Big Bend, Texas; Javelina Formation; US 29.25 -103.25; 68-66; 1
`;
