CREATE TABLE chat_lines (id INTEGER PRIMARY KEY, chat TEXT NOT NULL, time INTEGER NOT NULL, player INTEGER NOT NULL, text TEXT NOT NULL);
CREATE INDEX chat_lines_by_chat ON chat_lines (chat, id);
