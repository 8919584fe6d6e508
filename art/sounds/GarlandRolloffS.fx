# A garland is wound up: the reel ticks and its little lamps clink. The game plays it at half volume, hence the louder role.
role burst
room .2
wood   c4 d4 e4 g4 a4 c5    every .055  attack .003 decay .1  level -3
air    900>1800             attack .15 decay .22 width 1   level -8
glass  e5 g5 a5 c6          at .06 every .085 spread .015  decay .36  level -6
