# A bomb is set down on the board: a round knock, and a fifth.
role board
room .3
tone   300>640              attack .004 decay .14 glide .05
wood   g4         at .01    decay .14                      level -5
bell   d5 a5      at .06 every .07  decay .6               level -4
