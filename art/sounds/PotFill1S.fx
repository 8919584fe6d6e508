# A diamond drops into the golden pot: a clink, and the pot answers.
role reward
room .3
wood   c4                   decay .12                      level -9
glass  g5                   decay .4                       level -5
bell   c6         at .1     decay .9                       level -3
