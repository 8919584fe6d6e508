# A cup tips over (0.3 s), chocolate glugs out, and sets with a soft plop (0.75 s).
role board
room .15
glass  g5                   decay .14                      level -14
tone   300>520 340>600 280>470 380>660  at .28 every .085  attack .01 decay .15 glide .06
air    700>400    at .28    attack .08 decay .35 width 1.2 level -6
tone   520>260    at .72    attack .006 decay .18 glide .07  level -1
