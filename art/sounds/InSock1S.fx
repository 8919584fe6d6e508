# A piece drops into a sock: wool swallows it. InSock2S to InSock5S climb from here.
role touch
room .12
tone   g5>g4                attack .006 decay .14 glide .05
air    900                  attack .015 decay .14 width 1.5  level -3
bell   c5         at .05    attack .006 decay .32          level -5
