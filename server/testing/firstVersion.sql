CREATE TABLE players (
  id TEXT PRIMARY KEY,
  guest INTEGER NOT NULL,
  device_id TEXT UNIQUE,
  device_secret_hash TEXT,
  google_sub TEXT UNIQUE,
  email TEXT,
  display_name TEXT,
  created_at TEXT NOT NULL,
  save TEXT NOT NULL
) STRICT;
CREATE TABLE answers (
  player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
  key TEXT NOT NULL,
  request_hash TEXT NOT NULL,
  answer TEXT NOT NULL,
  at TEXT NOT NULL,
  PRIMARY KEY (player_id, key)
) STRICT, WITHOUT ROWID;
CREATE TABLE records (
  kind TEXT NOT NULL,
  id TEXT NOT NULL,
  value TEXT NOT NULL,
  PRIMARY KEY (kind, id)
) STRICT, WITHOUT ROWID;
INSERT INTO players VALUES ('ea0bd2b6-1922-4df5-9ee5-46981b8ab29d', 1, 'yk-a1a1a1a1a1a1a1a1a1a1a1a1a1a1a1a1', '92e18130ebb234a4757b877d7ba5bdc1a973140fe662a9bff9751c7ca38b5b2f', NULL, NULL, NULL, '2026-12-23T03:11:33.396Z', '{
"totalXp":125,
"guestDemoEnded":false,
"timezone":"UTC",
"position":{"lat":55.75592212701436,"lng":37.617204376852186,"at":"2026-12-23T03:11:33.513Z"},
"lastScan":{"lat":55.75592212701436,"lng":37.617204376852186,"at":"2026-12-23T03:11:33.513Z"},
"recentScans":["2026-12-23T03:11:33.496Z","2026-12-23T03:11:33.513Z"],
"firstScanDone":true,
"today":{"day":"2026-12-23","scanned":["site.55.3671.67.2"],"albumsBegun":["Late Jurassic|TERRESTRIAL|WORLD"]},
"sites":{"site.55.3671.67.2":{"scans":2,"lastScanAt":"2026-12-23T03:11:33.513Z","done":[{"ordinal":1,"taxonId":"velociraptor"},{"ordinal":2,"taxonId":"araucaria"}],"completedAt":"2026-12-23T03:11:33.513Z","walkedM":0,"revivals":0,"sampleDay":"2026-12-23"}},
"uncovered":[],
"creatures":{"araucaria":{"id":"card-14070ac9-b412","taxonId":"araucaria","kind":"CONFIRMED","lat":55.75592212701436,"lng":37.617204376852186,"siteId":null,"copies":2,"firstFoundAt":"2026-12-23T03:11:33.409Z","lastFoundAt":"2026-12-23T03:11:33.513Z","finish":"COMMON","layerId":"lateJurassicLand","environment":"LACUSTRINE","weather":{"condition":"CLOUDY","temperatureC":-16},"moment":"frost","gift":null,"parts":[],"studyStep":1,"samples":[{"id":"sample-4e4d9873-fde9","kind":"FIND","finish":"COMMON","foundAt":"2026-12-23T03:11:33.513Z","siteId":"site.55.3671.67.2","scanner":null}]}},
"groundCards":{"STRATUM:Late Jurassic|SHALE":{"id":"card-62f1c289-ec64","track":"STRATUM","key":"Late Jurassic|SHALE","siteId":null,"lat":55.7558,"lng":37.6173,"copies":3,"firstFoundAt":"2026-12-23T03:11:33.409Z","lastFoundAt":"2026-12-23T03:11:33.513Z"},"PLACE:site.55.3671.67.2":{"id":"card-c9ee13c9-2d26","track":"PLACE","key":"site.55.3671.67.2","siteId":"site.55.3671.67.2","lat":55.75592212701436,"lng":37.617204376852186,"copies":1,"firstFoundAt":"2026-12-23T03:11:33.513Z","lastFoundAt":"2026-12-23T03:11:33.513Z"}},
"assemblies":{"velociraptor":{"taxonId":"velociraptor","kind":"CONFIRMED","layerId":"lateJurassicLand","parts":[{"id":"part-8c567a7f-044c","nameKey":"part.vertebrate.scapula","siteId":"site.55.3671.67.2"}],"required":["part.vertebrate.scapula","part.vertebrate.claw","part.vertebrate.femur","part.vertebrate.skull"],"lat":55.75592212701436,"lng":37.617204376852186,"siteId":"site.55.3671.67.2","updatedAt":"2026-12-23T03:11:33.496Z"}},
"autoAssembled":[],
"albums":{"Late Jurassic|TERRESTRIAL|WORLD":{"cells":{"araucaria":"gold"},"extras":[]}},
"currentAlbum":"Late Jurassic|TERRESTRIAL|WORLD",
"target":null,
"declinedTargets":[],
"charge":{"lit":0,"stonePending":false},
"stones":[{"id":"stone-a1df9e1e-3cd3","origin":"home","createdAt":"2026-12-23T03:11:33.523Z","rock":null}],
"openedStones":{},
"nextHomeStoneAt":"2026-12-24T03:11:33.523Z",
"minerals":{"jet":1},
"junk":[],
"looks":{"fieldCase":{"isNew":false},"plainFrame":{"isNew":false},"iceRim":{"isNew":true},"chalkCliff":{"isNew":true}},
"worn":{"body":"fieldCase","frame":"plainFrame","sticker":null},
"tallies":{"walks":1,"oldestMa":145,"fullestInterval":1,"scans":3,"frost":1},
"met":{"creatures":["araucaria"],"of:Late Jurassic":["araucaria"],"plants":["araucaria"],"intervals":["Late Jurassic"],"albums":["Late Jurassic|TERRESTRIAL|WORLD"],"years":["2026"],"days":["2026-12-23"],"weekdays":["3"],"months":["12"],"sites":["site.55.3671.67.2"],"areas":["1858:1253"],"greenDays":["2026-12-23"],"realFinds":["araucaria"],"minerals":["jet"]},
"badges":{"firstScan":{"grade":1,"isNew":true},"firstCard":{"grade":1,"isNew":true},"firstWalk":{"grade":1,"isNew":true},"deepestTime":{"grade":1,"isNew":true},"botanist":{"grade":1,"isNew":true},"greenDays":{"grade":1,"isNew":true},"frost":{"grade":1,"isNew":true},"genuine":{"grade":1,"isNew":true},"minerals":{"grade":1,"isNew":true}},
"kit":{"done":{"firstCard":"2026-12-23T03:11:33.409Z","pointScan":"2026-12-23T03:11:33.496Z","openStone":"2026-12-23T03:11:33.527Z"},"closedAt":null,"screenSeen":false},
"week":{"days":["2026-12-23"],"seen":false,"shinyWaiting":false,"signalWaiting":false,"signalSite":null},
"walkTask":{"id":"task-9f0c42f1-c92f","issuedAt":"2026-12-23T03:11:33.409Z","progress":1,"done":false,"kind":"scan","target":3,"unit":"points","xp":60,"reason":null},
"walk":{"id":"walk-b967e3ff-f893","startedAt":"2026-12-23T03:11:33.409Z","lastAt":"2026-12-23T03:11:33.513Z","km":0,"siteIds":["site.55.3671.67.2"],"scans":3,"newCards":["araucaria"],"albumsBefore":{},"xpBefore":0,"kitDone":["firstCard","pointScan"],"stones":1,"path":[{"lat":55.7558,"lng":37.6173,"at":"2026-12-23T03:11:33.409Z"}]},
"walkSummary":null,
"asksAnswered":[],
"gameName":{"adj":"bright","noun":"nautilus","en":"Bright Nautilus","ru":"Яркий наутилус","chosen":false,"renamedNotice":false},
"walkCall":{"enabled":false,"hour":null,"asked":false},
"pushTokens":[{"token":"phone","platform":"android","locale":"en","timezone":"UTC","lowTide":false}]
}');
INSERT INTO records VALUES ('visits', 'site.55.3671.67.2', '{"count":23,"firstPlayerId":null,"firstAt":"2025-07-15T00:00:00.000Z"}');
