// Serves a backend on a free port of this machine as long as a program runs, which finds its address in
// WINTERGLOW_BACKEND:
//     node server.js FOLDER PROGRAM… 3>&1 >LOG       (FOLDER holds the database's socket)
'use strict';
const { spawn } = require('child_process');
const { randomUUID } = require('crypto');
const { once } = require('events');
const express = require('express');
const { ParseServer } = require('parse-server');

const CONFIGURATION = { config_android: { reviewVersion: 0, dialogsLogging: false } };

async function serve(databaseFolder) {
    const app = express();
    const listener = app.listen(0, '127.0.0.1');
    await once(listener, 'listening');
    const serverURL = `http://127.0.0.1:${listener.address().port}/parse`;

    const server = new ParseServer({
        databaseURI: 'postgres://postgres@localhost/postgres',
        databaseOptions: { host: databaseFolder },
        appId: 'winterglow',
        masterKey: randomUUID(),
        serverURL,
        cloud: `${__dirname}/cloud.js`,
        allowClientClassCreation: true,
        silent: true,
    });
    await server.start();
    app.use('/parse', server.app);
    await Parse.Config.save(CONFIGURATION);
    return `${serverURL}/`;
}

async function main([databaseFolder, program, ...options]) {
    const env = { ...process.env, WINTERGLOW_BACKEND: await serve(databaseFolder) };
    const child = spawn(program, options, { stdio: ['inherit', 3, 'inherit'], env });
    const [code] = await once(child, 'exit');
    process.exit(code ?? 1);
}

main(process.argv.slice(2));
