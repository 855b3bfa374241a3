-- When the player last invited this friend into a party.
ALTER TABLE friends ADD COLUMN invitedAt INTEGER NOT NULL DEFAULT 0;

ALTER TABLE friendRequests ADD COLUMN answeredAt INTEGER NOT NULL DEFAULT 0;
CREATE INDEX rejectedFriendRequests ON friendRequests (fromUserID, toUserID) WHERE status = 301;

-- Who was kicked from a party, until somebody in it invites him again.
CREATE TABLE partyKicks (
    partyID  TEXT NOT NULL,
    userID   TEXT NOT NULL,
    PRIMARY KEY (partyID, userID)
) WITHOUT ROWID;
