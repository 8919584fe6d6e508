// The game's server on this machine: parse-server, the configuration of content/live/server/ and the static files that
// tools/content/make lays out, bundles for one. `run` starts it, beside its database:
//     node server.js FOLDER [PROGRAM…] 3>&1 >LOG       (FOLDER holds the database's socket)
'use strict';
const { spawn } = require('child_process');
const { randomUUID } = require('crypto');
const { once } = require('events');
const fs = require('fs');
const express = require('express');
const { ParseServer } = require('parse-server');
const { CONTENT, valuesAt } = require('./calendar');
const { makeIndexes } = require('./indexes');
const { COMPLEXITY, ROUTES, readRequest, limitAnswers, limitRows } = require('./limits');

const APP_ID = 'winterglow';
const OUTPUT = 3;

async function serve(databaseFolder) {
    const app = express();
    const listener = app.listen(Number(process.env.WINTERGLOW_PORT ?? 0), '127.0.0.1');
    await once(listener, 'listening');
    const host = `http://127.0.0.1:${listener.address().port}/`;

    const server = new ParseServer({
        databaseURI: 'postgres://postgres@localhost/postgres',
        databaseOptions: { host: databaseFolder },
        appId: APP_ID,
        masterKey: randomUUID(),
        serverURL: `${host}parse`,
        cloud: `${__dirname}/cloud.js`,
        allowClientClassCreation: true,
        requestComplexity: COMPLEXITY,
        routeAllowList: ROUTES,
        requestKeywordDenylist: [],     // it would search each value for each word, a fifth of a second for a late player
        silent: true,
    });
    await server.start();
    limitAnswers(server.config.databaseController.adapter);
    await limitRows(databaseFolder);
    app.get('/parse/config', (_, response) => response.json({ params: valuesAt('server', Date.now()) }));
    app.use('/parse', readRequest, server.app);
    app.use('/parse', (error, _, response, next) => {       // parse-server has answered some already
        if (!response.headersSent) response.status(error.status ?? 500).json({ code: 107, error: error.message });
    });
    app.use(express.static(`${CONTENT}/live/static`));
    await makeIndexes();
    return host;
}

function tellHowToPlay(host) {
    const settings = { backendUrl: `${host}parse/`, backendApplicationId: APP_ID, staticFilesUrl: host };
    fs.writeSync(OUTPUT, 'The server runs until Ctrl-C. To play against it, put this into content/settings.json ' +
        `and start ./play:\n${JSON.stringify(settings, null, 4)}\n`);
}

async function main([databaseFolder, program, ...options]) {
    const host = await serve(databaseFolder);
    if (!program) return tellHowToPlay(host);
    const env = { ...process.env, WINTERGLOW_BACKEND: `${host}parse/`, WINTERGLOW_DATABASE: databaseFolder };
    const [code] = await once(spawn(program, options, { stdio: ['inherit', OUTPUT, 'inherit'], env }), 'exit');
    process.exit(code ?? 1);
}

main(process.argv.slice(2)).catch(error => {
    console.error(`The server can't start: ${error.message}`);
    process.exit(1);
});
