# A snowman lands: his big ball in the snow, then the small one on top.
role board
room .15
drive 1.6
skin   380>200              attack .005 decay .22 glide .06
air    1000>700             attack .015 decay .28 width 1.6  level 5
skin   520>320    at .12    attack .005 decay .15 glide .05  level -5
