/*
 * Checks that a player gets back into the game whatever has happened to the save, and that nothing
 * damaged is thrown away. Most tests follow one path: they leave a mark such as seven coupons,
 * damage the file or a record, start or log in again, and look for the mark, the notice and the
 * copy set aside. Damage to the file is done through the whileStopped step of Restart, when no
 * server holds it open. Damage to records is mostly done with SQL in the running server. The rest
 * concerns schema steps, time zones, a full disk and the starting clock.
 */
using System.Collections;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class SaveFileTests : ServerTest
{
    string Save => Path.Combine(Folder, SaveFile.Name);

    string Backup => Path.Combine(Folder, SaveFile.BackupName);

    [Theory]
    [InlineData("empty")]
    [InlineData("half")]
    [InlineData("one byte")]
    [InlineData("zeroed page")]
    [InlineData("text")]
    [InlineData("deleted")]
    public void A_damaged_save_is_set_aside_and_the_backup_takes_its_place(string damage)
    {
        // The coupons are the mark. They can only be there at the end if the backup already had
        // them when the file was damaged.
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        byte[]? damaged = null;
        Restart(whileStopped: () =>
        {
            var bytes = File.ReadAllBytes(Save);
            // The cases fail in different ways: some have no SQLite header left, half a file has
            // one but lacks pages, and the zeroed page keeps the length and loses only the last
            // 4096 bytes.
            damaged = damage switch
            {
                "empty" => [],
                "half" => bytes[..(bytes.Length / 2)],
                "one byte" => bytes[..1],
                "zeroed page" => [.. bytes[..^4096], .. new byte[4096]],
                "text" => "<html>not found</html>"u8.ToArray(),
                _ => null,
            };
            if (damaged is null) File.Delete(Save);
            else File.WriteAllBytes(Save, damaged);
        });

        Assert.Contains("已恢复", Server.SaveNotice);
        Assert.Equal(7, LogIn("Ann").Count(ItemId.Coupon));
        // A deleted file leaves damaged null, so then there must be no copy. An empty file is kept
        // like any other.
        Assert.Equal(damaged, Files.ReadKept(Save + ".damaged"));
        Restart();
        // The notice belongs to the start that did the repair and must not come back at the next.
        Assert.Null(Server.SaveNotice);
    }

    [Fact]
    public void Without_a_sound_backup_the_player_is_told_and_no_damaged_file_is_overwritten()
    {
        // The first start sets its file aside and recovers. The second finds neither file usable,
        // and its copies must take names that are still free, or "first" would be lost.
        Restart(whileStopped: () => File.WriteAllText(Save, "first"));
        Restart(whileStopped: () =>
        {
            File.WriteAllText(Save, "second");
            File.WriteAllText(Backup, "third");
        });

        Assert.Contains("没有可用的备份", Server.SaveNotice);
        // Sorted by content, so the names given to the copies don't matter.
        Assert.Equal(["first", "second", "third"], Directory.GetFiles(Folder, "*.damaged*").Select(File.ReadAllText).Order());
        LogIn();
    }

    [Fact]
    public void A_save_of_a_newer_game_is_left_alone()
    {
        // The version is far above any that this game knows. The start has to fail without setting
        // the file aside, since it isn't damaged and the newer game can still use it.
        Server.Transact(realm => realm.Database.Execute("PRAGMA user_version = 1000"));
        Assert.Contains("更新版本", Assert.Throws<IOException>(() => Restart()).Message);
        Assert.Empty(Directory.GetFiles(Folder, "*.damaged*"));
    }

    /// <summary>The file has an example of each member. Whoever has to change one there raises the version in <see cref="Schema"/>, too.</summary>
    [Fact]
    public void Games_with_the_same_version_of_the_save_can_read_each_others_records()
    {
        var examples = JsonNode.Parse(File.ReadAllText(ProjectFiles.In("tests", "saved-records.json").Single()))!.AsObject();
        var ann = LogIn();
        Server.Transact(realm =>
        {
            // Opening each kind makes its record, so the table has something to compare with the
            // examples.
            foreach (var kind in RecordSet.Kinds) realm.Open(ann.Id, kind);
        });
        foreach (var (kind, example) in examples)
        {
            // A kind without a record reads as an empty object, so none of its members are
            // compared.
            var json = Server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE owner = $1 AND kind = $2", ann.Id, kind));
            var saved = JsonNode.Parse(json ?? "{}")!.AsObject();
            // Only members that the save has, with a value other than null, are compared, and only
            // by their form: a number that became a string fails, a different number doesn't. Kind
            // and member are in the tuples so that a failure names them.
            foreach (var (member, value) in example!.AsObject().Where(member => saved[member.Key] is not null))
                Assert.Equal((kind, member, FormOf(value!)), (kind, member, FormOf(saved[member]!)));
        }

        // JSON has separate kinds for true and false. Both count as False here, so an example with
        // true matches a save with false.
        static JsonValueKind FormOf(JsonNode value) => value.GetValueKind() is var kind and not JsonValueKind.True ? kind : JsonValueKind.False;
    }

    [Fact]
    public void A_save_takes_the_steps_it_lacks_whichever_others_it_has_been_through()
    {
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        // The save now lacks step 02, has one that this game doesn't know, and carries a number
        // that says nothing about either. The start has to go by the names of the steps and run
        // just the missing one.
        Change("DROP TABLE identities; DELETE FROM steps WHERE name = '02-identities'; INSERT INTO steps VALUES ('05-of-another-branch');"
            + "PRAGMA user_version = 5;");
        Restart();
        // The query fails if there is no such table, so a 0 shows that it was made again.
        Assert.Equal(0, Value("SELECT count(*) FROM identities"));

        // As games left it that only counted their steps.
        string[] old =
            ["facts", "secrets", "players", "records", "answers", "identities", "shared_castles", "castle_likes", "castle_comments", "castle_comment_likes"];
        // Asks the save itself for its tables, so those of steps added later are dropped too
        // without a change here. The steps table is among them, which leaves only the number 3 to
        // tell how far the save has come.
        var later = Server.Transact(
            realm => realm.Database.Rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'", row => row.GetString(0)));
        Change($"DROP INDEX standings; {string.Concat(later.Except(old).Select(table => $"DROP TABLE {table}; "))} PRAGMA user_version = 3;");
        Restart();
        Assert.Equal(1, Value("SELECT count(*) FROM sqlite_schema WHERE name = 'standings'"));
        Assert.Equal(7, LogIn("Ann").Count(ItemId.Coupon));

        // Opens the file on its own while the server is stopped, and closes it before the next
        // start.
        void Change(string sql) => Restart(whileStopped: () =>
        {
            using var database = new Database(Save);
            database.Script(sql);
        });
        int Value(string sql) => Server.Transact(realm => realm.Database.Value<int>(sql));
    }

    [Fact]
    public void A_save_that_lost_its_journal_gives_way_to_the_newer_backup()
    {
        LogIn("Ann");
        // Brings Ann into the file itself, so that the bytes read next are a sound save, only
        // without the coupons to come.
        Restart();
        // The file alone, as a crash leaves it when its journal is gone.
        var old = File.ReadAllBytes(Save);
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        // The old file is sound, so no check of its pages would find anything. Only the comparison
        // with the backup, which has the coupons, shows that it is behind.
        Restart(whileStopped: () => File.WriteAllBytes(Save, old));
        Assert.Contains("存档比备份旧", Server.SaveNotice);
        Assert.Equal(old, File.ReadAllBytes(Save + ".damaged"));
        Assert.Equal(7, LogIn("Ann").Count(ItemId.Coupon));
    }

    [Theory]
    [InlineData("inventory")]
    [InlineData("standing")]
    public void A_damaged_record_is_set_aside_and_that_of_the_backup_takes_its_place(string kind)
    {
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        var json = Record(kind);
        // Swaps the closing brace for another character, as {"a":1} would become {"a":1~. The
        // length stays the same.
        var damaged = json[..^1] + "~";
        Restart(whileStopped: () =>
        {
            var bytes = File.ReadAllBytes(Save);
            // Patching a byte in place leaves the pages of the file as they are, so SQLite still
            // opens it and only this record is broken. A patched copy no longer matches, so the
            // search moves on and ends when none is left.
            var row = Encoding.UTF8.GetBytes(json);
            // The file may still have old copies of it in free space.
            for (int at; (at = bytes.AsSpan().IndexOf(row)) >= 0;) bytes[at + row.Length - 1] = (byte)'~';
            File.WriteAllBytes(Save, bytes);
        });
        Assert.Contains($"“{kind}”已损坏", Server.SaveNotice);
        Assert.Equal(7, LogIn("Ann").Count(ItemId.Coupon));
        // The backup's text is back under the old kind, and the damaged text is kept under a kind
        // that begins with the old name and "damaged".
        Assert.Equal((json, damaged), (Record(kind), Record(kind + " damaged%")));
        Restart();
        Assert.Null(Server.SaveNotice);

        string Record(string like) => Server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE kind LIKE $1", like))!;
    }

    [Fact]
    public void A_record_that_no_class_can_read_locks_nobody_out()
    {
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        // An empty array is valid JSON but not an object, so the database has no complaint and the
        // trouble only shows when the record is read into its class.
        Server.Transact(realm => realm.Database.Execute("UPDATE records SET json = '[]' WHERE kind = 'keys'"));
        Assert.Equal(7, LogIn("Ann").Count(ItemId.Coupon));
        Assert.Equal("[]", Server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE kind LIKE 'keys damaged%'")));
    }

    [Fact]
    public void A_castle_part_that_the_game_no_longer_has_locks_nobody_out()
    {
        // Finds the changed part in the saved castles. It is still 1 at the end, so the unknown
        // part is passed over and not deleted from the record.
        const string Parts = "SELECT count(*) FROM records WHERE kind = 'castles' AND json LIKE '%6999%'";
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        Server.Transact(realm => realm.Database.Execute("UPDATE records SET json = replace(json, '7013', '6999') WHERE kind = 'castles'"));
        var ann = LogIn("Ann");
        // Both sums go through the castle's parts and would throw if the unknown one were looked
        // up without care.
        Assert.True(ann.Read(static player => PlayerFacts.Read(TaskEvent.Machine, player) + CombatPower.Of(player)) > 0);
        Assert.Equal((7, 1), (ann.Count(ItemId.Coupon), Server.Transact(realm => realm.Database.Value<int>(Parts))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_wrong_digit_in_a_record_costs_only_what_came_after_the_backup(bool onDisk)
    {
        // This is well-formed and has the right types; only the number of the round is impossible.
        // It takes a check of the values to notice it.
        var wrong = $"{{\"Round\":{int.MaxValue},\"Camp\":1}}";
        LogIn("Ann").Grant(ItemId.Coupon, 7);
        Restart();
        // On disk the start meets the record, otherwise the next login does. Both have to end with
        // the record from the backup, which the restart before this has brought up to date.
        if (onDisk) Restart(whileStopped: Damage);
        else Server.Transact(realm => realm.Database.Execute("UPDATE records SET json = $1 WHERE kind = 'camps'", wrong));
        var ann = LogIn("Ann");
        Assert.Equal((7, Camp.None), ann.Read(static player => (player.Inventory.Count(ItemId.Coupon), player.Get<Camps>().Camp)));
        Assert.Equal(wrong, Server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE kind LIKE 'camps damaged%'")));
        Assert.Contains("已恢复到备份", string.Concat(PlayerFolder.Notices));

        void Damage()
        {
            using var database = new Database(Save);
            database.Execute("UPDATE records SET json = $1 WHERE kind = 'camps'", wrong);
        }
    }

    [Theory]
    [InlineData(14)]
    [InlineData(-12)]
    public void Records_outlive_a_restart_on_both_sides_of_the_world(int hours)
    {
        // 14 hours ahead and 12 behind are the ends of the range of offsets in use, where a date
        // near the limits of DateTime is most likely to slip over them.
        var zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(hours), null, null);
        var options = new LocalPeersOptions(Path.Combine(Folder, "far"), "key") { Time = new NoonClock(zone) };
        // The first round writes the records and the second reads them from the same folder. A
        // record that couldn't be read would be set aside and counted below.
        for (var start = 0; start < 2; start++)
        {
            using var server = new GameServer(options);
            server.Transact(static realm =>
            {
                var ann = realm.Accounts.LogIn("ann", "secret", "Ann");
                foreach (var kind in RecordSet.Kinds) realm.Open(ann.Id, kind);
            });
            Assert.Equal(0, server.Transact(static realm => realm.Database.Value<int>("SELECT count(*) FROM records WHERE kind LIKE '% damaged %'")));
        }
    }

    /// <summary>They say nothing of the zone, so they are read in that of the machine.</summary>
    [Fact]
    public void Times_of_old_saves_that_stand_for_never_can_be_read_east_of_Greenwich()
    {
        LogIn("Ann");
        // The time has no offset and is the smallest that DateTime can hold. Taken as Shanghai
        // time it would be eight hours earlier in UTC, before the year 1, which can't be
        // represented.
        Server.Transact(realm => realm.Database.Execute("REPLACE INTO records SELECT id, 'first-charge', $1 FROM players", """{"DaysClaimed":3,"LastClaim":"0001-01-01T00:00:00"}"""));
        Move("Asia/Shanghai");
        try
        {
            Restart();
            Assert.Equal((null, 3), (Server.SaveNotice, LogIn("Ann").Read(static player => player.Get<FirstCharge>().DaysClaimed)));
        }
        finally
        {
            // The zone holds for the whole process, so it has to be put back even when the test
            // fails.
            Move(null);
        }

        static void Move(string? zone)
        {
            // .NET keeps the local zone once it has read it, so without clearing the cache the new
            // value would go unnoticed.
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    /// <summary>A start looks at the records that have changed since the backup, also those of players who aren't there.</summary>
    [Fact]
    public void A_start_counts_no_visit()
    {
        var ann = LogIn("Ann");
        Assert.Equal(1, ann.Read(static player => player.Get<Tasks>().DaysPlayed));
        // Keeps the backup of the first day. Put back while the server is stopped, it makes the
        // records look changed since the backup, so the start has to look at them.
        File.Copy(Backup, Backup + ".old");
        Server.Skip(TimeSpan.FromDays(1));
        Restart(whileStopped: () => File.Move(Backup + ".old", Backup, overwrite: true));
        // Read straight from the JSON, because opening the record as Ann's would be a visit
        // itself. The login after it is one, and makes it 2.
        Assert.Equal(1, Server.Transact(static realm => realm.Database.Value<int>("SELECT json ->> 'DaysPlayed' FROM records WHERE kind = 'tasks'")));
        Assert.Equal(2, LogIn("Ann").Read(static player => player.Get<Tasks>().DaysPlayed));
    }

    /// <summary>The call is one that the client makes after the login.</summary>
    [Theory]
    [InlineData("seasons", "\"Season\":5", "\"Season\":0", "GetUserData")]
    [InlineData("heroes", "\"100005\":", "\"100095\":", "GetAllFormation")]
    [InlineData("decks", "\"InUse\":1", "\"InUse\":9", "GetAllFormation")]
    [InlineData("decks", "80021", "89021", "GetAllFormation")]
    [InlineData("castles", "\"InUse\":1", "\"InUse\":9", "GetSevenDayInfo")]
    [InlineData("exploration", "\"Map\":1", "\"Map\":9", "CheckExploreMapTiliBack")]
    [InlineData("tasks", "\"Current\":1", "\"Current\":91", "GetTask")]
    [InlineData("inventory", "\"1000200\"", "\"9000200\"", "GetAllCastleSkins")]
    public void A_record_that_speaks_of_what_is_not_there_locks_nobody_out(string kind, string right, string wrong, string call)
    {
        // The first call makes sure that the record exists and has been saved with the text to
        // replace.
        LogIn("Ann").Call(call);
        Server.Transact(realm => realm.Database.Execute("UPDATE records SET json = replace(json, $2, $3) WHERE kind = $1", kind, right, wrong));
        // SQL's replace does nothing when the text isn't there, and the test would then pass
        // without any damage.
        Assert.Contains(wrong, Server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE kind = $1", kind)));
        LogIn("Ann").Call(call);
    }

    /// <summary>Each wrong digit once stopped the lists of guilds, the wars or a chat for everybody.</summary>
    [Theory]
    [InlineData("UPDATE records SET json = replace(json, '\"Experience\":', '\"Experience\":-') WHERE kind = 'guild'", "Experience")]
    [InlineData("UPDATE records SET json = replace(json, '\"Position\":0', '\"Position\":9') WHERE kind = 'guild'", "Position")]
    [InlineData("UPDATE records SET json = replace(json, '\"Id\":10001', '\"Id\":10901') WHERE kind = 'guild'", "Members")]
    [InlineData("UPDATE records SET json = replace(json, '\"Attacker\":0', '\"Attacker\":9') WHERE kind = 'castle-war'", "Attacker")]
    [InlineData("UPDATE records SET json = replace(json, '\"Last\":1', '\"Last\":0') WHERE kind = 'castle-wars'", "Last")]
    [InlineData("UPDATE chat_lines SET player = 10901", "")]
    public void A_wrong_digit_in_what_all_share_costs_nobody_else_anything(string damage, string told)
    {
        var (ann, bob) = (LogIn("Ann"), LogIn("Bob"));
        ann.Edit(static player => Guild.Found(player, "垒石公国", 1, Admission.AtOnce, ""));
        // The days, the war and the chat line give each of the statements above a row to damage.
        Server.Skip(TimeSpan.FromDays(2));
        ann.Call("EnterClanWar");
        ann.Call("SendMessage", "有人吗");
        List<string> warnings = [];
        Log.Written += Hear;
        // This counts the rows that the statement touched, even where replace found nothing to
        // change in them.
        Assert.True(Server.Transact(realm => realm.Database.Execute(damage)) > 0);
        // Bob goes first, so somebody outside the guild meets the damage before its owner does.
        // The second round comes two days later, when wars have moved on.
        for (var day = 0; day < 2; day++, Server.Skip(TimeSpan.FromDays(2)))
            foreach (var player in (TestPlayer[])[bob, ann])
                foreach (var call in (string[])["GetPartUnionDatas", "GetUnionFormation", "EnterClanWar", "GetChatMes"]) player.Call(call);
        // The event is shared by the whole process, so a handler left on it would go on hearing
        // other tests.
        Log.Written -= Hear;
        Assert.Contains(told, string.Concat(warnings));
        Assert.Equal("垒石公国", ann.Call<Hashtable>("GetUnionFormation")["name"]);

        void Hear(string text, string stack, LogKind kind) => warnings.Add(text);
    }

    [Fact]
    public void On_a_full_disk_a_call_fails_and_says_why()
    {
        // Makes LongAnswer callable by its name, like the server's own calls.
        Server.Calls.Add(typeof(SaveFileTests));
        var ann = LogIn();
        // SQLite doesn't go below the present size of the file, so a limit of 1 means that it
        // can't grow any more.
        Server.Transact(realm => realm.Database.Value<int>("PRAGMA max_page_count = 1"));

        Assert.Throws<InvalidOperationException>(() => ann.Try(nameof(LongAnswer)));

        Assert.Contains("无法保存", (string)ann.LastAnswer.Value!);
        // The coupon was granted before the saving failed, so a 0 shows that the whole call was
        // undone.
        Assert.Equal(0, ann.Count(ItemId.Coupon));
    }

    /// <summary>
    /// Its 60,000 bytes need about 15 pages of 4096 bytes, more than the save is likely to have
    /// free, so saving them needs a larger file.
    /// </summary>
    [Call]
    static byte[] LongAnswer(Player player)
    {
        player.Inventory.Grant(ItemId.Coupon, 1);
        return new byte[60_000];
    }

    [Fact]
    public void The_clock_can_be_set_until_somebody_has_played()
    {
        DateTime sunday = new(2026, 12, 27, 15, 0, 0);
        var options = new LocalPeersOptions(Path.Combine(Folder, "set"), "key") { Begin = sunday };
        using (var server = new GameServer(options))
        {
            Assert.Equal(sunday, server.Clock.GetLocalNow().DateTime);
            server.Transact(static realm => realm.Accounts.LogIn("ann", "secret", "Ann"));
        }
        // The save has a player by now, so the earlier beginning is ignored and the clock stays
        // where it was. The first server is disposed before this one opens the same folder.
        using var again = new GameServer(options with { Begin = sunday.AddYears(-1) });
        Assert.Equal(sunday, again.Clock.GetLocalNow().DateTime);
    }
}
