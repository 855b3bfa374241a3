-- How often the player has entered the game server with this ticket, and the server's id of the last entry.
ALTER TABLE ticketMembers ADD COLUMN entries INTEGER NOT NULL DEFAULT 0;
ALTER TABLE ticketMembers ADD COLUMN lastEntryID TEXT;
