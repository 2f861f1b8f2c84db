CREATE INDEX standings ON records (json_extract(json, '$.Points')) WHERE kind = 'standing';
