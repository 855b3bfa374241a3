CREATE TABLE fleetServers (
    name         TEXT PRIMARY KEY,
    address      TEXT NOT NULL,                      -- host:port
    allocatedAt  INTEGER NOT NULL
) WITHOUT ROWID;
