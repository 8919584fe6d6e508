# The snow machine wakes: its works pick up, and a small bell says so.
role board
room .2
wood   c4 d4 e4 g4 a4       every .07  decay .1            level -3
tone   c4>c5                attack .2 decay .2 glide .32   level -15
bell   g5         at .36    decay .5                       level -6
