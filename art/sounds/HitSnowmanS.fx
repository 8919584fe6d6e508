# A snowman is hit and jumps: a puff, and a spring.
role board
room .2
air    1100                 attack .01 decay .14 width 1.6
tone   c4>a5      at .03    attack .015 decay .5 glide .22 level -4
string g4>e5      at .03    decay .3 glide .16             level -10
