# A slice of pie comes off: the crust crunches, the fork rings on the plate.
role board
room .15
air    1300 1700 2200       count 7 every .018 spread .012 attack .003 decay .06 width 1.4
tone   330>520    at .04    attack .01 decay .18 glide .09 level -6
glass  a5         at .15    decay .45                      level -10
