/** Columns: see genusTable.ts. */
export const mesozoicGenera = `
middleTriassicSea
Ceratites; Ceratite; Цератит; de Haan, 1825; Mollusca Cephalopoda Ceratitida Ceratitidae; 244-237; cephalopod; COMMON; carnivore marine; 300; Würzburg, Franconia; Upper Muschelkalk; DE 49.79 9.95; 242-239
Encrinus; Stone lily; Каменная лилия; Lamarck, 1801; Echinodermata Crinoidea Encrinida Encrinidae; 247-235; generic; COMMON; suspension_feeder marine; 150; Erkerode, Lower Saxony; Trochitenkalk; DE 52.20 10.70; 242-240
Coenothyris; Smooth lamp shell; Гладкий плеченог; Douvillé, 1879; Brachiopoda Rhynchonellata Terebratulida Dielasmatidae; 247-237; shell; COMMON; suspension_feeder marine; 200; Rüdersdorf, Berlin; Muschelkalk; DE 52.48 13.78; 245-241
Saurichthys; Saurichthys; Заурихтис; Agassiz, 1834; Chordata Actinopterygii Saurichthyiformes Saurichthyidae; 252-200; vertebrate; UNCOMMON; piscivore marine; 150; Monte San Giorgio; Besano Formation; CH 45.91 8.95; 243-241
Mixosaurus; Mixosaurus; Миксозавр; Baur, 1887; Chordata Reptilia Ichthyosauria Mixosauridae; 247-237; vertebrate; UNCOMMON; piscivore marine; 50; Besano, Lombardy; Besano Formation; IT 45.89 8.89; 243-241
Nothosaurus; Nothosaurus; Нотозавр; Münster, 1834; Chordata Reptilia Nothosauroidea Nothosauridae; 247-228; vertebrate; UNCOMMON; piscivore coastal; 150; Bayreuth, Franconia; Upper Muschelkalk; DE 49.95 11.58; 242-239
Placodus; Placodus; Плакодус; Agassiz, 1833; Chordata Reptilia Placodontia Placodontidae; 247-237; vertebrate; RARE; durophage coastal; 60; Bayreuth, Franconia; Upper Muschelkalk; DE 49.95 11.58; 242-239
Tanystropheus; Tanystropheus; Танистрофей; Meyer, 1852; Chordata Reptilia - Tanystropheidae; 247-228; vertebrate; VERY_RARE; piscivore coastal; 40; Monte San Giorgio; Besano Formation; CH 45.91 8.95; 243-241

lateTriassicLand
Araucarioxylon; Petrified tree; Окаменелое дерево; Kraus, 1870; Pinophyta Pinopsida Pinales Araucariaceae; 250-100; plant; COMMON; photoautotroph terrestrial; 150; Petrified Forest, Arizona; Chinle Formation; US 34.99 -109.79; 220-210
Neocalamites; Neocalamites; Неокаламитес; Halle, 1908; Equisetophyta Equisetopsida Equisetales Equisetaceae; 252-150; plant; COMMON; photoautotroph terrestrial; 200; Bjuv, Scania; Höganäs Formation; SE 56.08 12.91; 206-201
Plateosaurus; Plateosaurus; Платеозавр; Meyer, 1837; Chordata Saurischia Sauropodomorpha Plateosauridae; 227-204; vertebrate; UNCOMMON; herbivore terrestrial; 60; Trossingen, Swabia; Trossingen Formation; DE 48.07 8.63; 211-204
Metoposaurus; Metoposaurus; Метопозавр; Lydekker, 1890; Chordata Amphibia Temnospondyli Metoposauridae; 235-220; vertebrate; UNCOMMON; piscivore freshwater; 30; Krasiejów, Opole; -; PL 50.66 18.27; 230-222
Placerias; Placerias; Плацериас; Lucas, 1904; Chordata Synapsida Dicynodontia Stahleckeriidae; 230-210; vertebrate; UNCOMMON; herbivore terrestrial; 15; St Johns, Arizona; Chinle Formation; US 34.48 -109.43; 224-219
Coelophysis; Coelophysis; Целофизис; Cope, 1889; Chordata Saurischia Theropoda Coelophysidae; 221-201; vertebrate; RARE; carnivore terrestrial; 30; Ghost Ranch, New Mexico; Chinle Formation; US 36.33 -106.47; 208-203
Desmatosuchus; Desmatosuchus; Десматозух; Case, 1920; Chordata Reptilia Aetosauria Stagonolepididae; 228-208; vertebrate; RARE; herbivore terrestrial; 40; Crosby County, Texas; Dockum Group; US 33.62 -101.30; 225-218
Postosuchus; Postosuchus; Постозух; Chatterjee, 1985; Chordata Reptilia Rauisuchia Rauisuchidae; 228-203; vertebrate; RARE; carnivore terrestrial; 20; Garza County, Texas; Cooper Canyon Formation; US 33.09 -101.27; 220-210
Eudimorphodon; Eudimorphodon; Эудиморфодон; Zambelli, 1973; Chordata Reptilia Pterosauria Eudimorphodontidae; 215-203; vertebrate; VERY_RARE; piscivore coastal; 5; Cene, Bergamo; Zorzino Limestone; IT 45.77 9.75; 212-208

earlyJurassicSea
Dactylioceras; Snakestone; Дактилиоцерас; Hyatt, 1867; Mollusca Cephalopoda Ammonitida Dactylioceratidae; 184-180; cephalopod; COMMON; carnivore marine; 500; Whitby, Yorkshire; Whitby Mudstone; GB 54.49 -0.61; 183-180
Gryphaea; Devil's toenail; Чёртов ноготь; Lamarck, 1801; Mollusca Bivalvia Ostreida Gryphaeidae; 210-60; shell; COMMON; suspension_feeder marine; 900; Scunthorpe, Lincolnshire; Frodingham Ironstone; GB 53.59 -0.65; 197-193
Passaloteuthis; Belemnite; Белемнит; Lissajous, 1915; Mollusca Cephalopoda Belemnitida Passaloteuthididae; 193-180; cephalopod; COMMON; carnivore marine; 100; Charmouth, Dorset; Charmouth Mudstone; GB 50.73 -2.90; 193-187
Pentacrinites; Pentacrinites; Пентакринитес; Blumenbach, 1804; Echinodermata Crinoidea Isocrinida Pentacrinitidae; 208-145; generic; UNCOMMON; suspension_feeder marine; 150; Lyme Regis, Dorset; Charmouth Mudstone; GB 50.73 -2.93; 199-191
Dapedium; Dapedium; Дапедиум; Leach, 1822; Chordata Actinopterygii Dapediiformes Dapediidae; 208-175; vertebrate; UNCOMMON; durophage marine; 40; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 201-196
Stenopterygius; Stenopterygius; Стеноптеригий; Jaekel, 1904; Chordata Reptilia Ichthyosauria Stenopterygiidae; 183-170; vertebrate; UNCOMMON; piscivore marine; 60; Holzmaden, Swabia; Posidonia Shale; DE 48.63 9.52; 183-180
Ichthyosaurus; Ichthyosaurus; Ихтиозавр; De la Beche and Conybeare, 1821; Chordata Reptilia Ichthyosauria Ichthyosauridae; 201-190; vertebrate; RARE; piscivore marine; 60; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 201-196
Plesiosaurus; Plesiosaurus; Плезиозавр; De la Beche and Conybeare, 1821; Chordata Reptilia Plesiosauria Plesiosauridae; 199-175; vertebrate; RARE; piscivore marine; 40; Lyme Regis, Dorset; Charmouth Mudstone; GB 50.73 -2.93; 199-191
Temnodontosaurus; Temnodontosaurus; Темнодонтозавр; Lydekker, 1889; Chordata Reptilia Ichthyosauria Temnodontosauridae; 200-175; vertebrate; VERY_RARE; carnivore marine; 20; Lyme Regis, Dorset; Blue Lias; GB 50.73 -2.93; 200-196

lateJurassicCoast
Perisphinctes; Ribbed ammonite; Ребристый аммонит; Waagen, 1869; Mollusca Cephalopoda Ammonitida Perisphinctidae; 164-152; cephalopod; COMMON; carnivore marine; 400; Weymouth, Dorset; Corallian Group; GB 50.61 -2.45; 161-157
Aeger; Aeger; Эгер; Münster, 1839; Arthropoda Malacostraca Decapoda Aegeridae; 235-100; generic; COMMON; detritivore marine; 30; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Saccocoma; Saccocoma; Саккокома; Agassiz, 1836; Echinodermata Crinoidea Roveacrinida Saccocomidae; 164-140; generic; COMMON; suspension_feeder oceanic; 40; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Mesolimulus; Horseshoe crab; Мечехвост; Størmer, 1952; Arthropoda Xiphosura Xiphosurida Limulidae; 244-94; generic; UNCOMMON; detritivore lagoonal; 15; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149
Cymatophlebia; Dragonfly; Стрекоза; Deichmüller, 1886; Arthropoda Insecta Odonata Cymatophlebiidae; 155-125; generic; UNCOMMON; insectivore terrestrial; 20; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Aspidorhynchus; Aspidorhynchus; Аспидоринх; Agassiz, 1833; Chordata Actinopterygii Aspidorhynchiformes Aspidorhynchidae; 170-113; vertebrate; UNCOMMON; piscivore marine; 30; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149
Rhamphorhynchus; Rhamphorhynchus; Рамфоринх; Meyer, 1846; Chordata Reptilia Pterosauria Rhamphorhynchidae; 164-148; vertebrate; RARE; piscivore coastal; 40; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Pterodactylus; Pterodactyl; Птеродактиль; Cuvier, 1809; Chordata Reptilia Pterosauria Pterodactylidae; 151-148; vertebrate; RARE; piscivore coastal; 20; Eichstätt, Bavaria; Altmühltal Formation; DE 48.89 11.18; 151-149
Compsognathus; Compsognathus; Компсогнат; Wagner, 1859; Chordata Saurischia Theropoda Compsognathidae; 151-145; vertebrate; VERY_RARE; insectivore terrestrial; 2; Riedenburg, Bavaria; -; DE 48.96 11.68; 151-149; 2
Archaeopteryx; Archaeopteryx; Археоптерикс; Meyer, 1861; Chordata Saurischia Theropoda Archaeopterygidae; 151-148; vertebrate; SINGULAR; carnivore terrestrial; 10; Solnhofen, Bavaria; Altmühltal Formation; DE 48.90 10.99; 151-149

lateJurassicLand
Camarasaurus; Camarasaurus; Камаразавр; Cope, 1877; Chordata Saurischia Sauropoda Camarasauridae; 155-145; vertebrate; COMMON; herbivore terrestrial; 100; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Araucaria; Monkey puzzle; Араукария; Jussieu, 1789; Pinophyta Pinopsida Pinales Araucariaceae; 170-0; plant; COMMON; photoautotroph terrestrial; 200; Cerro Cuadrado, Santa Cruz; La Matilde Formation; AR -47.91 -67.86; 166-157
Ginkgo; Ginkgo; Гинкго; Linnaeus, 1771; Ginkgophyta Ginkgoopsida Ginkgoales Ginkgoaceae; 170-0; plant; COMMON; photoautotroph terrestrial; 400; Yima, Henan; Yima Formation; CN 34.72 111.87; 174-164
Allosaurus; Allosaurus; Аллозавр; Marsh, 1877; Chordata Saurischia Theropoda Allosauridae; 155-145; vertebrate; UNCOMMON; carnivore terrestrial; 120; Cleveland-Lloyd Quarry, Utah; Morrison Formation; US 39.32 -110.69; 153-148
Camptosaurus; Camptosaurus; Камптозавр; Marsh, 1885; Chordata Ornithischia Ornithopoda Camptosauridae; 156-146; vertebrate; UNCOMMON; herbivore terrestrial; 40; Como Bluff, Wyoming; Morrison Formation; US 41.90 -106.05; 153-148
Diplodocus; Diplodocus; Диплодок; Marsh, 1878; Chordata Saurischia Sauropoda Diplodocidae; 154-148; vertebrate; RARE; herbivore terrestrial; 60; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Apatosaurus; Apatosaurus; Апатозавр; Marsh, 1877; Chordata Saurischia Sauropoda Diplodocidae; 154-148; vertebrate; RARE; herbivore terrestrial; 60; Morrison, Colorado; Morrison Formation; US 39.65 -105.19; 153-148
Stegosaurus; Stegosaurus; Стегозавр; Marsh, 1877; Chordata Ornithischia Stegosauria Stegosauridae; 155-145; vertebrate; RARE; herbivore terrestrial; 80; Morrison, Colorado; Morrison Formation; US 39.65 -105.19; 153-148
Ceratosaurus; Ceratosaurus; Цератозавр; Marsh, 1884; Chordata Saurischia Theropoda Ceratosauridae; 154-145; vertebrate; VERY_RARE; carnivore terrestrial; 20; Garden Park, Colorado; Morrison Formation; US 38.54 -105.20; 153-148
Brachiosaurus; Brachiosaurus; Брахиозавр; Riggs, 1903; Chordata Saurischia Sauropoda Brachiosauridae; 154-150; vertebrate; VERY_RARE; herbivore terrestrial; 15; Grand Junction, Colorado; Morrison Formation; US 39.07 -108.70; 153-150

earlyCretaceousLand
Weichselia; Weichselia; Вейхзелия; Stiehler, 1857; Pteridophyta Polypodiopsida - Matoniaceae; 165-93; plant; COMMON; photoautotroph terrestrial; 150; Bernissart, Hainaut; Sainte-Barbe Clays; BE 50.47 3.65; 126-122
Psittacosaurus; Psittacosaurus; Пситтакозавр; Osborn, 1923; Chordata Ornithischia Ceratopsia Psittacosauridae; 126-101; vertebrate; COMMON; herbivore terrestrial; 100; Öösh, Övörkhangai; Öösh Formation; MN 45.50 102.90; 125-110
Iguanodon; Iguanodon; Игуанодон; Mantell, 1825; Chordata Ornithischia Ornithopoda Iguanodontidae; 126-122; vertebrate; COMMON; herbivore terrestrial; 60; Bernissart, Hainaut; Sainte-Barbe Clays; BE 50.47 3.65; 126-122
Confuciusornis; Confuciusornis; Конфуциусорнис; Hou and others, 1995; Chordata Aves Confuciusornithiformes Confuciusornithidae; 126-118; vertebrate; UNCOMMON; omnivore terrestrial; 30; Sihetun, Liaoning; Yixian Formation; CN 41.59 120.79; 126-123
Archaefructus; Archaefructus; Археофруктус; Sun and others, 1998; Angiospermae Dicotyledoneae - Archaefructaceae; 126-122; plant; RARE; photoautotroph freshwater; 4; Huangbanjigou, Liaoning; Yixian Formation; CN 41.61 120.83; 126-123; 2
Repenomamus; Repenomamus; Репеномам; Li and others, 2000; Chordata Mammalia Eutriconodonta Gobiconodontidae; 126-122; vertebrate; RARE; carnivore terrestrial; 6; Lujiatun, Liaoning; Yixian Formation; CN 41.60 120.91; 126-123
Microraptor; Microraptor; Микрораптор; Xu, Zhou and Wang, 2000; Chordata Saurischia Theropoda Dromaeosauridae; 122-118; vertebrate; RARE; carnivore terrestrial; 15; Chaoyang, Liaoning; Jiufotang Formation; CN 41.57 120.45; 122-119
Deinonychus; Deinonychus; Дейноних; Ostrom, 1969; Chordata Saurischia Theropoda Dromaeosauridae; 115-108; vertebrate; VERY_RARE; carnivore terrestrial; 12; Bridger, Montana; Cloverly Formation; US 45.29 -108.91; 115-108
Baryonyx; Baryonyx; Барионикс; Charig and Milner, 1986; Chordata Saurischia Theropoda Spinosauridae; 130-125; vertebrate; VERY_RARE; piscivore terrestrial; 10; Ockley, Surrey; Weald Clay; GB 51.14 -0.38; 130-126

lateCretaceousSea
Belemnitella; Thunderstone; Чёртов палец; d'Orbigny, 1840; Mollusca Cephalopoda Belemnitida Belemnitellidae; 86-66; cephalopod; COMMON; carnivore marine; 300; Norwich, Norfolk; Chalk Group; GB 52.64 1.29; 76-72
Micraster; Heart urchin; Сердцевидный ёж; Agassiz, 1836; Echinodermata Echinoidea Spatangoida Micrasteridae; 94-62; generic; COMMON; deposit_feeder marine; 300; Dover, Kent; Chalk Group; GB 51.13 1.35; 90-86
Inoceramus; Inoceramus; Иноцерам; Sowerby, 1814; Mollusca Bivalvia Praecardiida Inoceramidae; 190-66; shell; COMMON; suspension_feeder marine; 1500; Folkestone, Kent; Gault; GB 51.08 1.19; 110-101
Baculites; Baculites; Бакулит; Lamarck, 1799; Mollusca Cephalopoda Ammonitida Baculitidae; 93-66; cephalopod; COMMON; carnivore marine; 900; Cannonball River, South Dakota; Pierre Shale; US 45.60 -102.50; 76-72
Pteranodon; Pteranodon; Птеранодон; Marsh, 1876; Chordata Reptilia Pterosauria Pteranodontidae; 88-80; vertebrate; UNCOMMON; piscivore coastal; 60; Smoky Hill River, Kansas; Niobrara Chalk; US 38.80 -100.90; 86-82
Xiphactinus; Xiphactinus; Ксифактин; Leidy, 1870; Chordata Actinopterygii Ichthyodectiformes Ichthyodectidae; 112-66; vertebrate; UNCOMMON; piscivore marine; 80; Gove County, Kansas; Niobrara Chalk; US 38.90 -100.50; 87-82
Hesperornis; Hesperornis; Гесперорнис; Marsh, 1872; Chordata Aves Hesperornithiformes Hesperornithidae; 84-72; vertebrate; UNCOMMON; piscivore marine; 40; Smoky Hill River, Kansas; Niobrara Chalk; US 38.80 -100.90; 84-82
Mosasaurus; Mosasaurus; Мозазавр; Conybeare, 1822; Chordata Reptilia Squamata Mosasauridae; 82-66; vertebrate; RARE; carnivore marine; 100; St Pietersberg, Maastricht; Maastricht Formation; NL 50.82 5.69; 68-66
Elasmosaurus; Elasmosaurus; Эласмозавр; Cope, 1868; Chordata Reptilia Plesiosauria Elasmosauridae; 81-77; vertebrate; VERY_RARE; piscivore marine; 1; Logan County, Kansas; Pierre Shale; US 38.80 -101.20; 81-80; 1
Archelon; Archelon; Архелон; Wieland, 1896; Chordata Reptilia Testudines Protostegidae; 80-72; vertebrate; VERY_RARE; carnivore marine; 4; Custer County, South Dakota; Pierre Shale; US 43.55 -102.90; 76-72

lateCretaceousLand
Edmontosaurus; Edmontosaurus; Эдмонтозавр; Lambe, 1917; Chordata Ornithischia Ornithopoda Hadrosauridae; 73-66; vertebrate; COMMON; herbivore terrestrial; 120; Red Deer River, Alberta; Horseshoe Canyon Formation; CA 51.93 -112.97; 73-70
Protoceratops; Protoceratops; Протоцератопс; Granger and Gregory, 1923; Chordata Ornithischia Ceratopsia Protoceratopsidae; 75-71; vertebrate; COMMON; herbivore terrestrial; 50; Bayanzag, Ömnögovi; Djadochta Formation; MN 44.14 103.73; 75-71
Sabalites; Palm; Пальма; Saporta, 1865; Angiospermae - Arecales Arecaceae; 85-5; plant; COMMON; photoautotroph terrestrial; 200; Aix-en-Provence; -; FR 43.53 5.45; 28-23
Triceratops; Triceratops; Трицератопс; Marsh, 1889; Chordata Ornithischia Ceratopsia Ceratopsidae; 68-66; vertebrate; UNCOMMON; herbivore terrestrial; 120; Niobrara County, Wyoming; Lance Formation; US 43.10 -104.50; 68-66
Struthiomimus; Struthiomimus; Струтиомим; Osborn, 1917; Chordata Saurischia Theropoda Ornithomimidae; 77-66; vertebrate; UNCOMMON; omnivore terrestrial; 30; Red Deer River, Alberta; Dinosaur Park Formation; CA 50.76 -111.50; 77-75
Parasaurolophus; Parasaurolophus; Паразауролоф; Parks, 1922; Chordata Ornithischia Ornithopoda Hadrosauridae; 77-73; vertebrate; RARE; herbivore terrestrial; 12; Sand Creek, Alberta; Dinosaur Park Formation; CA 50.75 -111.52; 77-75
Velociraptor; Velociraptor; Велоцираптор; Osborn, 1924; Chordata Saurischia Theropoda Dromaeosauridae; 75-71; vertebrate; RARE; carnivore terrestrial; 20; Bayanzag, Ömnögovi; Djadochta Formation; MN 44.14 103.73; 75-71
Ankylosaurus; Ankylosaurus; Анкилозавр; Brown, 1908; Chordata Ornithischia Ankylosauria Ankylosauridae; 68-66; vertebrate; VERY_RARE; herbivore terrestrial; 8; Gilbert Creek, Montana; Hell Creek Formation; US 47.50 -106.90; 68-66
Tyrannosaurus; Tyrannosaurus; Тираннозавр; Osborn, 1905; Chordata Saurischia Theropoda Tyrannosauridae; 68-66; vertebrate; VERY_RARE; carnivore terrestrial; 70; Garfield County, Montana; Hell Creek Formation; US 47.40 -106.90; 68-66
Quetzalcoatlus; Quetzalcoatlus; Кетцалькоатль; Lawson, 1975; Chordata Reptilia Pterosauria Azhdarchidae; 68-66; vertebrate; SINGULAR; carnivore terrestrial; 4; Big Bend, Texas; Javelina Formation; US 29.25 -103.25; 68-66; 1
`;
