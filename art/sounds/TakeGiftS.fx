# A present appears: paper rustles, a harp's sweep, and bells that hold a chord.
role reward
room .4
air    2500 3300  count 8 spread .16  attack .003 decay .03  level -16
string c4 e4 g4 c5 e5       every .045  decay .7           level -7
bell   g5 a5 c6   at .22 every .08  decay 1.1              level -3
glass  e6 g6 a6 c7          at .42 count 7 every .05 spread .03  decay .3  level -20
