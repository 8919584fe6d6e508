# A piece drops into the basket: wicker creaks, and it bounces once. FillBasket2_Snd to FillBasket4_Snd climb from here.
role touch
room .12
drive 1.3
wood   e4                   attack .004 decay .16
wood   a4         at .09    attack .004 decay .13          level -5
air    1500 1900 2300       count 5 every .02 spread .012  attack .003 decay .04  level -4
