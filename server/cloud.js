// The cloud functions that the game calls. The stand-in has them too (src/platform/fake/backend/CloudFunctions.cpp),
// and tests/backend holds both to one contract.
'use strict';
const { rowOf, rowsAt, hadRow } = require('./calendar');

// What they save holds no rows: to look for some would take for ever in lists that are nested.
const MASTER = { useMasterKey: true, cascadeSave: false };
const RESERVED = ['id', 'objectId', 'className', 'ACL'], MOST_CELLS = 200;
const MOST_ROWS = 100;      // so many friends a player has at most, and nothing else needs more

const query = (className, fields = {}) =>
    Object.entries(fields).reduce((found, [name, value]) => found.equalTo(name, value), new Parse.Query(className));
const all = search => search.ascending('createdAt').limit(MOST_ROWS).find(MASTER);
const find = (className, fields) => all(query(className, fields));
const first = (className, fields) => query(className, fields).ascending('createdAt').first(MASTER);
const pointer = (className, id) => Parse.Object.extend(className).createWithoutData(id);
const isName = name => /^[A-Za-z]\w*$/.test(name);
const holdsRow = value =>
    value instanceof Parse.Object || (value instanceof Object && Object.values(value).some(holdsRow));

// A search without its key would find everybody, and a key that is a record would be a query of its own.
function text(value) {
    if (typeof value !== 'string' || !value) throw new Error('A text is missing');
    return value;
}

function number(value) {
    if (typeof value !== 'number') throw new Error('A number is missing');
    return value;
}

// They are saved with the master key. An id among them would overwrite another's row, and a pointer without an id
// would make a row in whatever class it names.
function cells(fields) {
    const wrong = Object.keys(fields).find(name => !isName(name) || RESERVED.includes(name));
    if (wrong !== undefined) throw new Parse.Error(Parse.Error.INVALID_KEY_NAME, `Invalid field name: ${wrong}`);
    if (holdsRow(fields)) throw new Error('A pointer has no place here');
    if (Object.keys(fields).length > MOST_CELLS) throw new Error('These are too many');
    return fields;
}

// Asked for one of no values, the database gives the rows that have none.
const findAmong = (className, column, values) =>
    values.length ? all(query(className).containedIn(column, values)) : [];

const playersWith = (column, ids) => findAmong('Player', column, ids.filter(id => typeof id === 'string' && id));

async function devicesOf(column, id, isActive) {
    const players = await playersWith(column, [text(id)]);
    return findAmong('Device', 'playerId', players.filter(player => player.get(isActive) !== false));
}

// Until no row is left that has these fields.
async function changeAll(className, fields, change) {
    let count = 0;
    for (let rows; (rows = await find(className, fields)).length; count += rows.length) await change(rows);
    return count;
}

const removeAll = (className, fields) => changeAll(className, fields, rows => Parse.Object.destroyAll(rows, MASTER));

const functions = {
    // This machine knows nothing of where a request comes from.
    getCountryCode: () => 'DE',
    isGDPR: () => true,
    timestamp: () => Date.now(),

    // players and their devices

    createPlayer: player => new Parse.Object('Player', cells(player)).save(null, MASTER),

    // The devices go to the new player. Where there is none they go away, and so does what events know of him.
    async removePlayer({ playerId, newId, globalBoardPlayerId }) {
        const his = { playerId: pointer('Player', text(playerId)) };
        if (!newId || newId === playerId) {
            for (const className of ['Device', 'PlayerSets']) await removeAll(className, his);
            await removeAll('CompetitionData', { playerId });
        }
        await changeAll('Device', his, devices => Parse.Object.saveAll(
            devices.map(device => device.set('playerId', pointer('Player', text(newId)))), MASTER));
        await removeAll('Player', { objectId: playerId });
        if (globalBoardPlayerId) await removeAll('GlobalBoard', { objectId: text(globalBoardPlayerId) });
    },

    async removeDevice({ deviceId }) {
        await removeAll('Device', { objectId: text(deviceId) });
    },

    // The id finds pointers as well as texts. The server's own classes begin with "_".
    async removeClassEntries({ className, playerId }) {
        return { found: isName(text(className)) ? await removeAll(className, { playerId: text(playerId) }) : 0 };
    },

    isDeviceIFAinDB: ({ uniqueId }) => find('Device', { uniqueId: text(uniqueId) }),
    getDeviceCountLinkedToFb: ({ fbId }) => devicesOf('fbId', fbId, 'fbActive'),
    getDeviceCountLinkedToAppleUserId: ({ userId }) => devicesOf('appleUID', userId, 'appleActive'),
    findPlayersByFbIds: ({ fbIds }) => playersWith('fbId', fbIds),
    findPlayersByAppleUIDs: ({ appleUIDs }) => playersWith('appleUID', appleUIDs),

    // the collection: a row for each player, kind and iteration counts the copies of each item in the album

    async getSets({ playerId, collectionType, iteration }) {
        const key = {
            playerId: pointer('Player', text(playerId)), collectionType: number(collectionType), iteration: number(iteration),
        };
        const row = await first('PlayerSets', key)
            || await new Parse.Object('PlayerSets', { ...key, amounts: {}, states: {} }).save(null, MASTER);
        const { amounts = {}, states = {} } = row.attributes, parentObjectId = row.id;
        const item = (id, order, rarity, colorIndex) => ({
            id, order, rarity, colorIndex, itemType: rarity === 3 ? 'gold' : 'silver', amount: amounts[id] || 0, parentObjectId,
        });
        return rowOf('CollectionAlbum', iteration).pages.map(({ colors, rarities, ...page }, index) => ({
            ...page, id: `set${index + 1}`, order: index + 1, collectionType, iteration, parentObjectId,
            duplicates: 0, rewarded: false, ...states[`set${index + 1}`],
            items: rarities.map((rarity, place) =>
                item(`ball${String(index * rarities.length + place + 1).padStart(6, '0')}`, place + 1, rarity, colors[place])),
        }));
    },

    async saveCollectedItems({ items }) {
        const rows = new Map();
        for (const { id, parentObjectId } of items) {
            const amounts = rows.get(text(parentObjectId)) ?? new Map();
            rows.set(parentObjectId, amounts.set(text(id), (amounts.get(id) ?? 0) + 1));
        }
        for (const [id, amounts] of rows) {
            const row = pointer('PlayerSets', id), counts = Object.entries(cells(Object.fromEntries(amounts)));
            for (const [item, count] of counts) row.increment(`amounts.${item}`, count);
            await row.save(null, MASTER);
        }
    },

    async updatePlayerSets({ playerSets, parentObjectId }) {
        const states = playerSets.map(({ id, duplicates, rewarded }) => [id, { duplicates, rewarded }]);
        await pointer('PlayerSets', text(parentObjectId)).save({ states: cells(Object.fromEntries(states)) }, MASTER);
    },

    async clearAllCollectionData({ playerId }) {
        await removeAll('PlayerSets', { playerId: pointer('Player', text(playerId)) });
    },

    // the race: players of one league meet in groups

    async competitionUpdate({ limit, version, platform, ...player }) {
        const eventId = number(player.eventId), league = number(player.league), playerId = text(player.playerId);
        if (!hadRow('CompetitionConfig', eventId, Date.now()) && !await first('CompetitionConfig', { eventId }))
            return { error: 1, message: 'There is no such race' };
        const row = await first('CompetitionData', { eventId, playerId }) || new Parse.Object('CompetitionData');
        const group = row.get('league') === league ? row.get('group') : await freeGroup(eventId, league, limit);
        // Another of his devices may know of more.
        if (row.get('collected') > player.collected) player.collected = row.get('collected');
        await row.save({ ...cells(player), group }, MASTER);

        const rows = await query('CompetitionData', { eventId, league, group })
            .descending('collected', 'updatedAt').find(MASTER);
        // Of a plain record the game gets the date as it expects it, of a row as a text.
        return rows.map((one, index) => ({ ...one.attributes, index }));
    },

    async competitionFindPlayerProgress({ playerId, eventId }) {
        const row = await first('CompetitionData', { playerId: text(playerId), eventId: number(eventId) });
        return row ? { collected: row.get('collected'), league: row.get('league') } : {};
    },
};

async function freeGroup(eventId, league, limit) {
    const last = await query('CompetitionData', { eventId, league }).exists('group').descending('group').first(MASTER);
    if (!last) return 1;
    const group = last.get('group');
    return await query('CompetitionData', { eventId, league, group }).count(MASTER) < limit ? group : group + 1;
}

// Who asks for all races gets those of the calendar, unless some were made by hand.
Parse.Cloud.afterFind('CompetitionConfig', ({ objects, query }) => {
    if (objects.length || Object.keys(query.toJSON().where).length) return objects;
    return rowsAt('CompetitionConfig', Date.now())
        .map(row => Parse.Object.fromJSON({ ...row, className: 'CompetitionConfig' }));
});

for (const [name, answer] of Object.entries(functions)) Parse.Cloud.define(name, ({ params }) => answer(params));
