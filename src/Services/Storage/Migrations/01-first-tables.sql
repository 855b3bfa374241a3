-- Times are milliseconds since 1970, UTC. Lists that are only ever read whole are JSON texts.

CREATE TABLE IF NOT EXISTS players (
    userID        TEXT PRIMARY KEY,
    name          TEXT NOT NULL UNIQUE COLLATE NOCASE,
    email         TEXT UNIQUE COLLATE NOCASE,
    password      TEXT,                              -- a guest has none
    presence      INTEGER NOT NULL DEFAULT 201,      -- as the player told it last
    icon          INTEGER NOT NULL DEFAULT 0,
    customText    TEXT NOT NULL DEFAULT '',
    mmr           INTEGER NOT NULL DEFAULT 0,        -- 0: not ranked yet
    highestMMR    INTEGER NOT NULL DEFAULT 0,
    bestPosition  INTEGER NOT NULL DEFAULT 0,
    rounds        INTEGER NOT NULL DEFAULT 0,
    wins          INTEGER NOT NULL DEFAULT 0
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS playersByMMR ON players (mmr DESC, userID) WHERE mmr > 0;
CREATE INDEX IF NOT EXISTS playersByHighestMMR ON players (highestMMR DESC, userID) WHERE highestMMR > 0;
CREATE INDEX IF NOT EXISTS playersByWins ON players (wins DESC, userID) WHERE wins > 0;

CREATE TABLE IF NOT EXISTS sessions (
    token      BLOB PRIMARY KEY,                     -- a hash of it
    userID     TEXT NOT NULL,
    startedAt  INTEGER NOT NULL
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS sessionsByPlayer ON sessions (userID, startedAt);

-- What a player needs to prove once: that a guest account is theirs, or that an e-mail reached them.
CREATE TABLE IF NOT EXISTS proofs (
    id         TEXT PRIMARY KEY,
    userID     TEXT NOT NULL,
    secret     BLOB NOT NULL,                        -- a hash of it
    expiresAt  INTEGER NOT NULL,
    triesLeft  INTEGER NOT NULL
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS afk (userID TEXT NOT NULL, at INTEGER NOT NULL);

CREATE TABLE IF NOT EXISTS friends (
    userID    TEXT NOT NULL,
    friendID  TEXT NOT NULL,
    PRIMARY KEY (userID, friendID)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS friendRequests (
    number      INTEGER PRIMARY KEY,
    id          TEXT NOT NULL UNIQUE,
    fromUserID  TEXT NOT NULL,
    toUserID    TEXT NOT NULL,
    status      INTEGER NOT NULL
);
CREATE UNIQUE INDEX IF NOT EXISTS openFriendRequests ON friendRequests (fromUserID, toUserID) WHERE status = 101;
CREATE INDEX IF NOT EXISTS openFriendRequestsTo ON friendRequests (toUserID) WHERE status = 101;

CREATE TABLE IF NOT EXISTS itemBuilds (
    userID    TEXT NOT NULL,
    heroID    TEXT NOT NULL,
    slot      INTEGER NOT NULL,
    name      TEXT NOT NULL,
    itemSets  TEXT NOT NULL,
    PRIMARY KEY (userID, heroID, slot)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS parties (
    id        TEXT PRIMARY KEY,
    gameMode  TEXT NOT NULL
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS partyMembers (
    userID   TEXT PRIMARY KEY,                       -- in one party at a time
    partyID  TEXT NOT NULL,
    seat     INTEGER NOT NULL                        -- the lowest one leads
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS partyMembersByParty ON partyMembers (partyID, seat);

CREATE TABLE IF NOT EXISTS tickets (
    id          TEXT PRIMARY KEY,
    gameMode    TEXT NOT NULL,
    partyID     TEXT,
    createdAt   INTEGER NOT NULL,
    canceledAt  INTEGER,                             -- also when its match is over
    matchID     TEXT,
    teamName    TEXT
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS waitingTickets ON tickets (createdAt) WHERE canceledAt IS NULL AND matchID IS NULL;
CREATE INDEX IF NOT EXISTS liveTicketsByParty ON tickets (partyID) WHERE canceledAt IS NULL;
CREATE INDEX IF NOT EXISTS ticketsByMatch ON tickets (matchID);

CREATE TABLE IF NOT EXISTS ticketMembers (
    userID    TEXT NOT NULL,
    ticketID  TEXT NOT NULL,
    PRIMARY KEY (userID, ticketID)
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS ticketMembersByTicket ON ticketMembers (ticketID);

CREATE TABLE IF NOT EXISTS matches (
    id             TEXT PRIMARY KEY,
    gameMode       TEXT NOT NULL,
    server         TEXT NOT NULL,
    connection     TEXT NOT NULL,
    teams          TEXT NOT NULL,
    players        INTEGER NOT NULL,
    createdAt      INTEGER NOT NULL,
    endedAt        INTEGER,
    failureCode    INTEGER,
    failureReason  TEXT,
    history        TEXT                              -- the reported result, ready to be read again
) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS openMatches ON matches (server) WHERE endedAt IS NULL;

-- One row for each player of each reported match, with what the profile pages count.
CREATE TABLE IF NOT EXISTS plays (
    userID      TEXT NOT NULL,
    endedAt     INTEGER NOT NULL,
    matchID     TEXT NOT NULL,
    heroID      TEXT NOT NULL,
    ranked      INTEGER NOT NULL,
    win         INTEGER NOT NULL,
    winMVP      INTEGER NOT NULL,
    loseMVP     INTEGER NOT NULL,
    doubleKill  INTEGER NOT NULL,
    tripleKill  INTEGER NOT NULL,
    quadraKill  INTEGER NOT NULL,
    pentaKill   INTEGER NOT NULL,
    ace         INTEGER NOT NULL,
    PRIMARY KEY (userID, endedAt, matchID)
) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS messages (
    key       TEXT NOT NULL,
    number    INTEGER NOT NULL,
    channel   INTEGER NOT NULL,
    sender    TEXT NOT NULL,
    receiver  TEXT NOT NULL,
    lobbyID   TEXT NOT NULL,
    text      TEXT NOT NULL,
    PRIMARY KEY (key, number)
) WITHOUT ROWID;
