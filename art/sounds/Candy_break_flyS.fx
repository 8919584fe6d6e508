# A candy snaps, and its pieces fly off.
role reward
room .3
wood   a5 d5                every .025  decay .1           level -4
air    3000                 attack .004 decay .08 width 1.5  level -4
glass  c5 e5 g5 a5 c6       at .08 every .06  decay .55    level -4
air    800>2800   at .1     attack .28 decay .2 width 1.1  level -9
