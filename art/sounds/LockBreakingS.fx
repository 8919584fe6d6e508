# The ice over a piece cracks: thinner and higher than a wall, with splinters that tinkle down.
role board
room .25
wood   a4                   attack .003 decay .1           level -5
glass  2300>2050  at .008   decay .22                      level -7
air    4500                 attack .006 decay .12 width 1.5
glass  a6 g6 e6 d6 c6       at .05 every .04 spread .012   decay .3  level -8
