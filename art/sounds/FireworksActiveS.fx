# A rocket takes off: a pop, then air and a whistle that climb.
role burst
room .3
drive 1.3
skin   420>220              decay .14 glide .05            level -5
air    500>3200   at .02    attack .1 decay 1 glide .6 width 1  level 4
tone   g5>g6      at .06    attack .18 decay .8 glide .6   level -15
