# A handful of diamonds drops into the golden pot, which hops and laughs.
role reward
room .35
wood   c4                   decay .12                      level -9
glass  c5 e5 g5 a5 c6       every .04  decay .4            level -7
bell   g5 a5 c6   at .24 every .09  decay 1.1              level -3
jingle 2600 3200 3900       at .05 count 7 every .035 spread .015  decay .14  level -21
glass  e6 g6 a6 c7          at .45 count 6 every .05 spread .03  decay .3  level -21
