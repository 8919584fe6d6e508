// What the server takes and gives at once. The game sends nothing larger, deeper or wider, and needs no more rows. Without
// these limits a few small requests kept all others waiting, or ended the server: lists in lists in lists…, a row of
// a thousand columns, or a search that found 10,000 rows of a megabyte.
'use strict';
const { Client } = require('pg');
const express = require('express');

const LARGEST_REQUEST = '1mb', DEEPEST = 20, WIDEST = 200, MOST_VALUES = 60000;     // a level's result is four
const FORBIDDEN = ['__proto__', 'constructor'];
const COMPLEXITY = {
    batchRequestLimit: 100, includeCount: 1, includeDepth: 1, queryDepth: 2, subqueryDepth: 1, allowRegex: false,
};
const ROUTES = ['classes/\\w+(/[^/]+)?', 'functions/\\w+', 'batch'];

// How heavy a row may be, and how many one answer may hold.
const USUAL = { weight: 60e3, rows: 200 };
const ROOM = {
    LevelDataShort: { weight: 1100e3, rows: 4 }, LevelData: { weight: 2e3, rows: 5000 }, Player: { weight: 300e3, rows: 100 },
    _SCHEMA: { weight: 10e3 },      // a class with its columns; all are read whenever one changes
};
const MOST_FRIENDS = 50, MOST_CLASSES = 100;
const TOO_LARGE = 'P0116';

// How many values it holds. What the server can't stand is endless.
function sizeOf(value, levels = DEEPEST) {
    if (!(value instanceof Object)) return 1;
    const names = Array.isArray(value) ? [] : Object.keys(value);
    if (levels === 0 || names.length > WIDEST || names.some(name => FORBIDDEN.includes(name))) return Infinity;
    return Object.values(value).reduce((sum, one) => sum + sizeOf(one, levels - 1), 1);
}

const isWrite = one => ['POST', 'PUT', 'DELETE'].includes(one?.method) && !String(one.path).includes('functions/');

function refuseTooMuch({ path, body }, response, next) {
    const refuse = error => response.status(400).json({ code: 107, error });
    if (sizeOf(body) > MOST_VALUES) return refuse('This is nested too deep, or has too many members');
    if (path === '/batch' && Array.isArray(body?.requests) && !body.requests.every(isWrite)) return refuse('A batch only writes');
    next();
}

// A zipped one could unpack to a thousand times its size, and the game zips none.
const readRequest = [express.json({ type: '*/*', limit: LARGEST_REQUEST, inflate: false }), refuseTooMuch];

// What is asked for here waits for what was asked for before.
function makeQueue() {
    let last = Promise.resolve();
    return search => {
        const mine = last.then(search);
        last = mine.catch(() => {});
        return mine;
    };
}

// Every search comes by here, also those of cloud.js. The largest answer has all levels of 50 friends: only one is made at a
// time, so that small ones get in between.
function limitAnswers(database) {
    const { find } = database, inTurn = makeQueue();
    database.find = (className, schema, query, options) => {
        const isOfFriends = className === 'LevelDataShort' && query.playerId?.$in;
        const most = isOfFriends ? MOST_FRIENDS : (ROOM[className] ?? USUAL).rows;
        const search = () =>
            find.call(database, className, schema, query, { ...options, limit: Math.min(options.limit ?? most, most) });
        return isOfFriends ? inTurn(search) : search();
    };
    for (const name of ['createObject', 'updateObjectsByQuery']) {
        const write = database[name];
        database[name] = (...what) => write.apply(database, what).catch(error => {
            throw error.code === TOO_LARGE ? new Parse.Error(Parse.Error.OBJECT_TOO_LARGE, error.message) : error;
        });
    }
}

// The database itself weighs each row, for many small requests can fill one up, too. A list or a record in it costs the
// server as much time as 40 letters.
const weightOfClass = Object.entries(ROOM).map(([name, { weight }]) => `WHEN '${name}' THEN ${weight}`).join(' ');
const LIMIT_ROWS = `
    CREATE OR REPLACE FUNCTION limit_row() RETURNS trigger LANGUAGE plpgsql AS $$
    DECLARE
        content text := NEW::text;
        lists int := length(content) - length(translate(content, '[{', ''));
    BEGIN
        IF octet_length(content) + 40 * lists > (CASE TG_TABLE_NAME ${weightOfClass} ELSE ${USUAL.weight} END) THEN
            RAISE 'This row is too large' USING ERRCODE = '${TOO_LARGE}';
        END IF;
        IF TG_TABLE_NAME = '_SCHEMA' AND TG_OP = 'INSERT' AND (SELECT count(*) FROM "_SCHEMA") >= ${MOST_CLASSES} THEN
            RAISE 'There are too many classes' USING ERRCODE = '${TOO_LARGE}';
        END IF;
        RETURN NEW;
    END $$;

    CREATE OR REPLACE FUNCTION limit_rows_of(class text) RETURNS void LANGUAGE plpgsql AS $$
    BEGIN
        EXECUTE format('CREATE OR REPLACE TRIGGER limit_row BEFORE INSERT OR UPDATE ON %s
            FOR EACH ROW EXECUTE FUNCTION limit_row()', class);
    END $$;

    CREATE OR REPLACE FUNCTION limit_new_class() RETURNS event_trigger LANGUAGE plpgsql AS $$
    BEGIN
        PERFORM limit_rows_of(object_identity) FROM pg_event_trigger_ddl_commands() WHERE object_type = 'table';
    END $$;
    DROP EVENT TRIGGER IF EXISTS limit_new_class;
    CREATE EVENT TRIGGER limit_new_class ON ddl_command_end WHEN TAG IN ('CREATE TABLE') EXECUTE FUNCTION limit_new_class();

    SELECT limit_rows_of(format('%I', tablename)) FROM pg_tables WHERE schemaname = 'public';`;

async function limitRows(host) {
    const client = new Client({ host, user: 'postgres', database: 'postgres' });
    await client.connect();
    await client.query(LIMIT_ROWS);
    await client.end();
}

module.exports = { COMPLEXITY, ROUTES, readRequest, limitAnswers, limitRows };
