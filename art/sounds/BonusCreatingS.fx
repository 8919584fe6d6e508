# A bomb is born: light gathers, and three bells run up to where its flash is brightest.
role reward
room .35
tone   g4>g5                attack .02 decay .2 glide .12  level -9
air    900>3600             attack .12 decay .14 width 1.2 level -10
bell   e5 g5 c6   at .04 every .055  decay .75             level -2
glass  e6 g6 a6   at .2 count 4 every .04 spread .02       decay .28  level -19
