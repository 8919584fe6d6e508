# Suds foam up around a piece, and one big bubble swells out of them.
role board
room .25
tone   600>1000 750>1250 900>1500 520>900  count 8 every .03 spread .02  attack .004 decay .07 glide .035  level -7
air    2200                 attack .08 decay .2 width 1.5  level -14
tone   g4>e5      at .24    attack .06 decay .4 glide .18  level -4
