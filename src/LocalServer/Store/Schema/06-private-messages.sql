CREATE TABLE private_messages (id INTEGER PRIMARY KEY, receiver INTEGER NOT NULL, sender INTEGER NOT NULL, time INTEGER NOT NULL, text TEXT NOT NULL);
CREATE INDEX private_messages_by_receiver ON private_messages (receiver, sender, id);
