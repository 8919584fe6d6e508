# The snow machine takes a hit, rattles and runs down.
role board
room .2
wood   a4                   attack .003 decay .18
jingle 1300       at .006   decay .16                      level -16
wood   g4 e4 d4 c4          at .1 every .085  decay .1     level -5
tone   e5>e4      at .08    attack .03 decay .6 glide .4   level -11
