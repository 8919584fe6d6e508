// The columns by which rows are searched, with their types; a class is one of pointers. Without an index each search reads
// all rows: of 100,000 players one notices.
'use strict';
const INDEXES = {
    Player: { fbId: 'String', appleUID: 'String' },
    Device: { uniqueId: 'String', playerId: 'Player' },
    LevelDataShort: { playerId: 'Player' },
    LevelData: { playerId: 'Player' },
    Friendship: { playerFbId: 'String', friendId: 'String' },
    CompetitionData: { playerId: 'String', eventId: 'Number' },
    PlayerSets: { playerId: 'Player' },
};

const nameOf = (className, column) => `${className}_${column}`;

async function makeIndexes() {
    const known = Object.fromEntries((await Parse.Schema.all()).map(schema => [schema.className, schema]));
    for (const [className, columns] of Object.entries(INDEXES)) {
        const { fields = {}, indexes = {} } = known[className] ?? {}, schema = new Parse.Schema(className);
        for (const [column, type] of Object.entries(columns)) {
            if (!fields[column]) type in INDEXES ? schema.addPointer(column, type) : schema.addField(column, type);
            if (!indexes[nameOf(className, column)]) schema.addIndex(nameOf(className, column), { [column]: 1 });
        }
        await (known[className] ? schema.update() : schema.save());
    }
}

module.exports = { INDEXES, nameOf, makeIndexes };
