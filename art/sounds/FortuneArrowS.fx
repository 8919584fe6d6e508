# A peg of the wheel flicks its pointer.
role touch
room .1
drive 1.5
wood   d5                   attack .003 decay .13
wood   a4         at .03    attack .003 decay .11          level -6
