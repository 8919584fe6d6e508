# The music box runs down, and its lid claps shut.
role dialog
room .35
bell   g5 e5 c5             every .11  decay .55           level -3
air    1500>600   at .14    attack .16 decay .1 width 1.4  level -12
wood   g4 c4      at .36 every .02  decay .16              level -4
