// Measures how the server bears 100,000 players, of whom 50 play at once: server/run node server/load.js [SECONDS]
// It prints how many requests it answers in a second, without and with the indexes of indexes.js.
'use strict';
const { Client } = require('pg');
const { INDEXES, nameOf } = require('./indexes');

const PLAYERS = 100000, AT_ONCE = 50, LEVELS = 100, FRIENDS = 20;
const { WINTERGLOW_BACKEND: address, WINTERGLOW_DATABASE: host } = process.env;
const seconds = Math.min(Number(process.argv[2]) || 10, 60);

async function ask(method, path, body) {
    const response = await fetch(address + path, {
        method, body: body && JSON.stringify(body),
        headers: { 'X-Parse-Application-Id': 'winterglow', 'Content-Type': 'application/json' },
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${await response.text()}`);
    return response.json();
}

const pointer = id => ({ __type: 'Pointer', className: 'Player', objectId: id });
const ofPlayer = id => `where=${encodeURIComponent(JSON.stringify({ playerId: pointer(id) }))}`;
const someone = () => Math.ceil(Math.random() * PLAYERS);

// One player comes by the game's own requests, all others are like him.
async function settle(database) {
    const { result: { objectId: id } } = await ask('POST', 'functions/createPlayer', {
        fbId: 'social0', fbActive: true, appleUID: '', maxDoneLevel: LEVELS,
        newDiamonds: 50, sessionsCount: 1, boosters: { mitten: 3 },
    });
    const progress = Array.from({ length: LEVELS }, (_, l) => ({ l, sc: 10000 + l, st: 3 }));
    await ask('POST', 'classes/LevelDataShort', { playerId: pointer(id), progress });
    await ask('POST', 'classes/Device', { playerId: pointer(id), uniqueId: 'device0', name: 'Phone', os: '14' });
    for (const [className, changes] of Object.entries({
        Player: `'fbId', 'social' || i`,
        LevelDataShort: `'playerId', 'player' || i`,
        Device: `'playerId', 'player' || i, 'uniqueId', 'device' || i`,
    }))
        await database.query(`INSERT INTO "${className}" SELECT (jsonb_populate_record(one, jsonb_build_object(
            'objectId', '${className.toLowerCase()}' || i, ${changes}))).*
            FROM "${className}" one, generate_series(1, ${PLAYERS}) i`);
    await database.query('ANALYZE');
}

// What a game asks when it starts and while it is played.
const SESSION = {
    'a device looks for its player': n => ask('POST', 'functions/isDeviceIFAinDB', { uniqueId: `device${n}` }),
    "a player's record": n => ask('GET', `classes/Player?where={"objectId":"player${n}"}`),
    "a player's levels": n => ask('GET', `classes/LevelDataShort?${ofPlayer(`player${n}`)}`),
    'his friends': n => ask('POST', 'functions/findPlayersByFbIds',
        { fbIds: Array.from({ length: FRIENDS }, (_, i) => `social${n + i}`) }),
    'diamonds and boosters are counted': n => ask('PUT', `classes/Player/player${n}`,
        { newDiamonds: { __op: 'Increment', amount: 1 }, 'boosters.mitten': { __op: 'Increment', amount: -1 }, sessionsCount: 2 }),
    'a win is logged': n => ask('POST', 'classes/Victories', { playerId: pointer(`player${n}`), levelNum: 7, score: 12000 }),
};

// So many play until that time. Gives the milliseconds of each request, the quickest first.
async function play(players, end) {
    const times = Object.fromEntries(Object.keys(SESSION).map(what => [what, []]));
    await Promise.all(Array.from({ length: players }, async () => {
        while (Date.now() < end)
            for (const [what, request] of Object.entries(SESSION)) {
                const start = performance.now();
                await request(someone());
                times[what].push(performance.now() - start);
            }
    }));
    for (const all of Object.values(times)) all.sort((one, other) => one - other);
    return times;
}

async function measure(title) {
    const alone = await play(1, Date.now() + 1000), together = await play(AT_ONCE, Date.now() + seconds * 1000);
    console.log(`${title}: ${Math.round(Object.values(together).flat().length / seconds)} requests a second`);
    console.log(`${'  milliseconds'.padEnd(38)}alone  of ${AT_ONCE}  the slowest of 100`);
    for (const what of Object.keys(SESSION)) {
        const part = (times, share) => times[what][Math.floor(times[what].length * share)].toFixed().padStart(7);
        console.log(`  ${what.padEnd(34)}${part(alone, 0.5)}${part(together, 0.5)}${part(together, 0.99)}`);
    }
}

async function main() {
    const database = new Client({ host, user: 'postgres', database: 'postgres' });
    await database.connect();
    await settle(database);
    const columns = Object.entries(INDEXES)
        .flatMap(([className, columns]) => Object.keys(columns).map(column => [className, column]));
    for (const [className, column] of columns) await database.query(`DROP INDEX "${nameOf(className, column)}"`);
    await measure('Without indexes');
    for (const [className, column] of columns)
        await database.query(`CREATE INDEX "${nameOf(className, column)}" ON "${className}" ("${column}")`);
    await measure('With indexes');
    await database.end();
}

main();
