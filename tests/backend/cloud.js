// The cloud functions that the game calls, as a backend has to have them: what they take, and what the game reads of
// their answers. They keep real rows, so that a test or a developer can play against them.
'use strict';
const MASTER = { useMasterKey: true };

const query = (className, fields = {}) =>
    Object.entries(fields).reduce((found, [name, value]) => found.equalTo(name, value), new Parse.Query(className));
const find = (className, fields) => query(className, fields).limit(10000).find(MASTER);
const first = (className, fields) => query(className, fields).first(MASTER);
const pointer = (className, id) => Parse.Object.extend(className).createWithoutData(id);

const functions = {
    getCountryCode: () => 'DE',
    isGDPR: () => true,
    timestamp: () => Date.now(),

    // players and their devices

    createPlayer: player => new Parse.Object('Player', player).save(null, MASTER),

    async removePlayer({ playerId, newId, globalBoardPlayerId }) {
        for (const device of await find('Device', { playerId: pointer('Player', playerId) }))
            await device.save({ playerId: pointer('Player', newId) }, MASTER);
        const rows = await find('Player', { objectId: playerId });
        if (globalBoardPlayerId) rows.push(...await find('GlobalBoard', { objectId: globalBoardPlayerId }));
        await Parse.Object.destroyAll(rows, MASTER);
    },

    removeDevice: async ({ deviceId }) => {
        await Parse.Object.destroyAll(await find('Device', { objectId: deviceId }), MASTER);
    },

    isDeviceIFAinDB: ({ uniqueId }) => find('Device', { uniqueId }),

    getDeviceCountLinkedToFb: ({ fbId }) =>
        query('Device').matchesQuery('playerId', query('Player', { fbId })).find(MASTER),

    findPlayersByFbIds: ({ fbIds }) => query('Player').containedIn('fbId', fbIds).limit(10000).find(MASTER),

    async removeClassEntries({ className, playerId, limit }) {
        const owner = className === 'CompetitionData' ? playerId : pointer('Player', playerId);
        const rows = await query(className, { playerId: owner }).limit(limit || 10000).find(MASTER);
        await Parse.Object.destroyAll(rows, MASTER);
        return { found: rows.length };
    },

    // the collection: a row for each player, kind and iteration counts the copies of each item

    async getSets({ playerId, collectionType, iteration }) {
        const key = { playerId: pointer('Player', playerId), collectionType, iteration };
        const row = await first('PlayerSets', key)
            || await new Parse.Object('PlayerSets', { ...key, amounts: {}, states: {} }).save(null, MASTER);
        return [1, 2, 3].map(order => ({
            id: `set${order}`, name: `set${order}`, order, collectionType, iteration, parentObjectId: row.id,
            colorIndex: order, patternIndex: 0, titleItem: 1, rarity: order, grandRarity: order,
            giftData: { bonusName: 'bomb1', count: order },
            duplicates: 0, rewarded: false, ...row.get('states')[`set${order}`],
            items: [1, 2, 3].map(place => ({
                id: `item${order}${place}`, itemType: place === 3 ? 'gold' : 'silver', order: place, rarity: place,
                amount: row.get('amounts')[`item${order}${place}`] || 0, parentObjectId: row.id,
            })),
        }));
    },

    async saveCollectedItems({ items }) {
        for (const { id, parentObjectId } of items) {
            const row = await first('PlayerSets', { objectId: parentObjectId });
            const amounts = row.get('amounts');
            await row.save({ amounts: { ...amounts, [id]: (amounts[id] || 0) + 1 } }, MASTER);
        }
    },

    async updatePlayerSets({ playerSets, parentObjectId }) {
        const row = await first('PlayerSets', { objectId: parentObjectId });
        const states = playerSets.map(({ id, duplicates, rewarded }) => [id, { duplicates, rewarded }]);
        await row.save({ states: Object.fromEntries(states) }, MASTER);
    },

    clearAllCollectionData: async ({ playerId }) => {
        await Parse.Object.destroyAll(await find('PlayerSets', { playerId: pointer('Player', playerId) }), MASTER);
    },

    // the race: players of one league meet in groups

    async competitionUpdate({ limit, version, platform, ...player }) {
        const { eventId, league, playerId } = player;
        if (!await first('CompetitionConfig', { eventId })) return { error: 1, message: 'There is no such race' };
        const row = await first('CompetitionData', { eventId, playerId }) || new Parse.Object('CompetitionData');
        const group = row.get('league') === league ? row.get('group') : await freeGroup(eventId, league, limit);
        await row.save({ ...player, group }, MASTER);

        const rows = await query('CompetitionData', { eventId, league, group }).descending('collected').find(MASTER);
        // Of a plain record the game gets the date as it expects it, of a row as a text.
        return rows.map((one, index) => ({ ...one.attributes, index }));
    },

    async competitionFindPlayerProgress({ playerId, eventId }) {
        const row = await first('CompetitionData', { playerId, eventId });
        return row ? { collected: row.get('collected'), league: row.get('league') } : {};
    },
};

async function freeGroup(eventId, league, limit) {
    const last = await query('CompetitionData', { eventId, league }).descending('group').first(MASTER);
    if (!last) return 1;
    const group = last.get('group');
    return await query('CompetitionData', { eventId, league, group }).count(MASTER) < limit ? group : group + 1;
}

for (const [name, answer] of Object.entries(functions)) Parse.Cloud.define(name, ({ params }) => answer(params));
