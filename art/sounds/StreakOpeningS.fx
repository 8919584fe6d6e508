# The music box is wound, its lid lifts, and it begins the lantern call.
role dialog
room .4
wood   a4 c5 d5             every .06  decay .06           level -7
air    600>1500   at .1     attack .16 decay .14 width 1.4 level -12
bell   a5 g5 e5   at .28 every .16  decay .8               level -3
bell   c5         at .6     decay .8                       level -7
