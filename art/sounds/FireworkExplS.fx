# A rocket bursts: a small bomb, and stars that crackle down.
role burst
room .45
drive 1.8
skin   520>210              decay .22 glide .06            level -2
air    1300>400             decay .5 width 2               level 3
glass  a6 g6 e6 d6 c6 a5    at .1 every .07 spread .02     decay .45  level -16
air    2500 3300  at .2 count 14 every .035 spread .04     decay .03  level -11
