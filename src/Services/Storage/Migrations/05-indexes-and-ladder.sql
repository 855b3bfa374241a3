-- Wrong codes are counted by the address that they come from.
DELETE FROM proofs WHERE triesLeft <= 0;
ALTER TABLE proofs DROP COLUMN triesLeft;
CREATE INDEX proofsByExpiry ON proofs (expiresAt);
CREATE INDEX proofsByPlayer ON proofs (userID, expiresAt);

-- Tickets go an hour after their end. The index by match leaves out those without one, among which SQLite looked for the waiting ones.
DELETE FROM ticketMembers WHERE ticketID IN (SELECT id FROM tickets WHERE canceledAt IS NOT NULL);
DELETE FROM tickets WHERE canceledAt IS NOT NULL;
CREATE INDEX endedTickets ON tickets (canceledAt) WHERE canceledAt IS NOT NULL;
DROP INDEX ticketsByMatch;
CREATE INDEX ticketsByMatch ON tickets (matchID) WHERE matchID IS NOT NULL;

-- How many players stand on each place of the ladder. A player's position is the sum of those above him.
CREATE TABLE ladder (
    mmr      INTEGER PRIMARY KEY,
    players  INTEGER NOT NULL
);
INSERT INTO ladder (mmr, players) SELECT mmr, count(*) FROM players WHERE mmr > 0 GROUP BY mmr;

CREATE TRIGGER playerMoves AFTER UPDATE OF mmr ON players WHEN new.mmr <> old.mmr BEGIN
    UPDATE ladder SET players = players - 1 WHERE mmr = old.mmr;
    INSERT INTO ladder (mmr, players) VALUES (new.mmr, 1) ON CONFLICT DO UPDATE SET players = players + 1;
END;
CREATE TRIGGER playerComes AFTER INSERT ON players WHEN new.mmr > 0 BEGIN
    INSERT INTO ladder (mmr, players) VALUES (new.mmr, 1) ON CONFLICT DO UPDATE SET players = players + 1;
END;
CREATE TRIGGER playerGoes AFTER DELETE ON players BEGIN
    UPDATE ladder SET players = players - 1 WHERE mmr = old.mmr;
END;
