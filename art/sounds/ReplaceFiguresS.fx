# No move is left, so the pieces are shuffled: the banner lands (0.27 s), they tumble away (from 0.8 s) and come back (from 1.7 s).
role dialog
room .3
air    1400>500             attack .2 decay .2 width 1.5   level -8
bell   d5 a5      at .27 every .09  decay .7               level -5
wood   a5 g5 e5 d5 c5 a4 g4 e4 d4  at .8 every .085 spread .02  decay .14  level -5
air    1800>600   at .8     attack .3 decay .5 width 1.4   level -12
wood   d4 e4 g4 a4 c5 d5 e5 g5 a5  at 1.7 every .08 spread .02  decay .14  level -5
bell   g5 c6      at 2.44 every .08  decay .7              level -7
