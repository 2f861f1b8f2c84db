/*
 * Checks the guild war on the local server, from pairing and attacks to the result, the chest and
 * the next war. The usual path is `Founder`, a skip of two days to the war, `ClanFight` on an
 * enemy castle, a skip for the time of the battle, and `EndFight` with a `Report`. `State` and
 * `Castles` read the war through `EnterClanWar`, which also lets the server bring it up to date,
 * so where they are called matters. A castle starts with three stars, and a report tells how many
 * are left.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The clock stands at noon of a day of war. Who founds a guild then has his first war two days later.</summary>
public sealed class GuildWarTests : ServerTest
{
    /// <summary>
    /// Even a guild of one gets six castles and a full enemy side. She has no attacks on the day of
    /// founding and three in the first war.
    /// </summary>
    [Fact]
    public void A_guild_of_one_fights_residents_and_gets_its_chest_until_the_next_war()
    {
        var ann = Founder("垒石公国");
        Assert.Equal((-2, 0, 0), State(ann));
        ann.Refused("ClanFight", ann.Id);
        Server.Skip(TimeSpan.FromDays(2));
        Assert.Equal((-2, 0, 3), State(ann));
        Assert.Equal((6, 6), (Castles(ann, "myClenInfo").Count, Castles(ann, "enemyClanInfo").Count));
        ann.Refused("GetClanWarPrize", 0);
        foreach (var (call, arguments) in ((string, object[])[])[("ClickClan", [ann.Id, 1]), ("ClickClan", [99, 0]), ("ClanFight", [ann.Id])])
            ann.Refused(call, arguments);

        var coins = ann.Count(ItemId.Coin);
        Attack(ann, place: 0, stars: 0);
        Assert.Equal(coins + 280, ann.Count(ItemId.Coin));
        Assert.Equal(0, Castles(ann, "enemyClanInfo")[0]["star"]);
        // A castle without stars can't be attacked again, so the two attacks after this go to the
        // next places. The refusal costs no attack.
        ann.Refused("ClanFight", Castles(ann, "enemyClanInfo")[0]["id"]);
        for (var place = 1; place < 3; place++) Attack(ann, place, stars: 0);
        // Castle 3 is untouched; the refusal comes from having used up all three attacks.
        ann.Refused("ClanFight", Castles(ann, "enemyClanInfo")[3]["id"]);

        // Its three attacks take nine stars at most.
        Server.Skip(TimeSpan.FromHours(12));
        Assert.Equal((1, 0, 0), State(ann));
        Assert.Equal(1, ann.Call<Hashtable>("GetUser", ann.Id)["union_battle_win"]);
        var gems = ann.Count(ItemId.Gem);
        ann.Call("GetClanWarPrize", 0);
        Assert.InRange(ann.Count(ItemId.Gem) - gems, 20, 30);
        ann.Refused("GetClanWarPrize", 0);
        Assert.Equal((1, 1, 0), State(ann));
        // Twelve hours and a day and a half make two days, the time from one war to the next. The
        // unclaimed state and the three attacks are then back.
        Server.Skip(TimeSpan.FromDays(1.5));
        Assert.Equal((-2, 0, 3), State(ann));
    }

    /// <summary>
    /// Two guilds of players are paired with each other rather than with residents. Who joins after
    /// the war has begun belongs to the guild but has no attacks.
    /// </summary>
    [Fact]
    public void Two_guilds_of_players_meet_and_only_one_of_them_attacks_a_castle_at_a_time()
    {
        var (ann, bob, cid) = (Founder("垒石公国"), Founder("高墙公国"), LogIn());
        cid.Edit(static player => player.Get<Standing>().AddPoints(150));
        cid.Call("ApplyJoinUnion", GuildOf(ann));
        Server.Skip(TimeSpan.FromDays(2));
        var late = LogIn();
        late.Call("ApplyJoinUnion", GuildOf(ann));
        Assert.Equal("高墙公国", ann.Call<Hashtable>("EnterClanWar")["enemyGuildName"]);
        Assert.Equal("垒石公国", bob.Call<Hashtable>("EnterClanWar")["enemyGuildName"]);
        Assert.Empty(Castles(ann, "myClenInfo").Select(static castle => castle["id"])
            .Intersect(Castles(ann, "enemyClanInfo").Select(static castle => castle["id"])));
        Assert.Equal(0, State(late).Count);
        late.Refused("ClanFight", bob.Id);

        ann.Call("ClanFight", bob.Id);
        Assert.Equal("城池正在被攻打", cid.Refused("ClanFight", bob.Id));
        Assert.Equal(1, Castles(cid, "enemyClanInfo").Single(castle => bob.Id.Equals(castle["id"]))["is_battle"]);
        // An attack not reported within six minutes is lost: it stays spent, its report is
        // refused, and the castle is free for the next attacker.
        Server.Skip(TimeSpan.FromMinutes(6));
        Assert.Equal(2, State(ann).Count);
        ann.Refused("EndFight", Report(stars: 2));
        cid.Call("ClanFight", bob.Id);
        Server.Skip(TimeSpan.FromMinutes(1));
        cid.Call("EndFight", Report(stars: 1, health: .3f));
        // The tuple is evaluated from left to right, so `LastAnswer` is the answer to the
        // `ClanFight` just before it. A new attack starts from the stars and health the last one
        // left.
        Assert.Equal((1, .3f), (ann.Call<Hashtable>("ClanFight", bob.Id)["laststar"], ann.LastAnswer.Value is Hashtable setup ? setup["lasthp"] : null));

        // A player removed in the middle of his attack has still fought for the guild.
        ann.Call("EndFight", Report(stars: 1, health: .3f));
        cid.Call("ClanFight", bob.Id);
        ann.Call("DeleteMember", cid.Id);
        Server.Skip(TimeSpan.FromMinutes(1));
        Assert.Equal(40 + 80, cid.Call<Hashtable>("EndFight", Report(stars: 0))["coin"]);
        Assert.Equal(0, Castles(ann, "enemyClanInfo").Single(castle => bob.Id.Equals(castle["id"]))["star"]);
        Server.Skip(TimeSpan.FromDays(2));
        // The call after the war settles it. Cid still gets the letter of victory, once, although
        // he has been removed.
        ann.Call("EnterClanWar");
        Assert.Equal(1, cid.Read(static player => player.Get<Letters>().All.Count(static letter => letter.Letter.Title is "公国获胜")));
    }

    /// <summary>
    /// Twelve residents and the founder are 13 members, which is rounded up to 15 castles, the next
    /// full row of three. The enemy gets as many.
    /// </summary>
    [Fact]
    public void Each_member_has_a_castle_in_full_rows_of_three()
    {
        var ann = Founder("垒石公国");
        ann.Edit(static it =>
        {
            foreach (var resident in Guild.FreeResidents(it.Realm).Take(12)) Guild.Of(it).Admit(resident.Id);
        });
        Server.Skip(TimeSpan.FromDays(2));
        Assert.Equal((15, 15), (Castles(ann, "myClenInfo").Count, Castles(ann, "enemyClanInfo").Count));
    }

    /// <summary>
    /// A refused report neither touches the castle nor ends the attack, as the valid report at the
    /// end is still accepted.
    /// </summary>
    [Theory]
    [InlineData(4, 1f, "[]")]
    [InlineData(-1, 1f, "[]")]
    [InlineData(2, float.NaN, "[]")]
    [InlineData(2, 2f, "[]")]
    [InlineData(2, .5f, "?")]
    [InlineData(2, .5f, """[{"x":0,"y":0,"id":7103}]""")]
    public void A_report_that_cannot_be_true_changes_nothing(int stars, float health, string castle)
    {
        var ann = Founder("垒石公国");
        ann.Refused("EndFight", Report(2));
        Server.Skip(TimeSpan.FromDays(2));
        var target = Castles(ann, "enemyClanInfo")[0]["id"];
        ann.Call("ClanFight", target);
        ann.Refused("EndFight", new Hashtable { ["laststar"] = stars, ["lasthp"] = health, ["lastcastle"] = castle });
        Assert.Equal(3, Castles(ann, "enemyClanInfo")[0]["star"]);
        ann.Call("EndFight", Report(2));
    }

    /// <summary>
    /// A victory after 24 seconds isn't believed: the castle keeps its three stars, yet the attack
    /// is spent.
    /// </summary>
    [Fact]
    public void A_castle_stands_when_the_attack_took_seconds_and_long_reports_leave_short_ruins()
    {
        var ann = Founder("垒石公国");
        Server.Skip(TimeSpan.FromDays(2));
        Attack(ann, place: 0, stars: 0, seconds: 24);
        Assert.Equal((3, 2), (Castles(ann, "enemyClanInfo")[0]["star"], State(ann).Count));

        var target = Castles(ann, "enemyClanInfo")[0]["id"];
        var layout = (string)((Hashtable)ann.Call<Hashtable>("ClickClan", target, 1)["castledata"]!)["castledata"]!;
        ann.Call("ClanFight", target);
        Server.Skip(TimeSpan.FromMinutes(1));
        // The padding is 50,000 spaces after a valid layout. The next attacker must get the ruins
        // without them, so the length equals that of the bare layout.
        ann.Call("EndFight", new Hashtable { ["laststar"] = 2, ["lasthp"] = .5f, ["lastcastle"] = layout + new string(' ', 50_000) });
        Assert.Equal(layout.Length, ((string)ann.Call<Hashtable>("ClanFight", target)["lastcastle"]!).Length);
    }

    /// <summary>
    /// What happens after the restart decides. Looking at the war gives the attack back, while
    /// reporting its end first makes it count, so `State` must not be called before the second
    /// `EndFight`.
    /// </summary>
    [Fact]
    public void An_attack_that_the_server_cut_off_counts_if_it_goes_on_and_else_comes_back()
    {
        var ann = Founder("垒石公国", "ann");
        Server.Skip(TimeSpan.FromDays(2));
        BeginAndRestart();
        Assert.Equal((-2, 0, 3), State(ann));
        BeginAndRestart();
        Server.Skip(TimeSpan.FromMinutes(1));
        ann.Call("EndFight", Report(stars: 1));
        Assert.Equal((1, 2), (Castles(ann, "enemyClanInfo")[0]["star"], State(ann).Count));

        void BeginAndRestart()
        {
            ann.Call("ClanFight", Castles(ann, "enemyClanInfo")[0]["id"]);
            Server.Skip(TimeSpan.FromSeconds(1));
            Restart();
            // The old player object belongs to the stopped server, so the variable shared with the
            // test is replaced.
            ann = LogIn("ann");
        }
    }

    /// <summary>
    /// Six castles with three stars make 18. Shortly before the end of the war the residents must
    /// have taken at least one star, but no more than nine.
    /// </summary>
    [Fact]
    public void Residents_attack_after_a_player_has_come()
    {
        var ann = Founder("垒石公国");
        Server.Skip(TimeSpan.FromDays(2));
        Assert.Equal(18, Castles(ann, "myClenInfo").Sum(static castle => (int)castle["star"]!));
        Server.Skip(TimeSpan.FromHours(10.9));
        Assert.InRange(Castles(ann, "myClenInfo").Sum(static castle => (int)castle["star"]!), 9, 17);
    }

    /// <summary>
    /// Time has to pass between the two calls, as a victory after a few seconds isn't believed. The
    /// method is static and so reaches the server through the player's realm.
    /// </summary>
    static void Attack(TestPlayer player, int place, int stars, double seconds = 60)
    {
        player.Call("ClanFight", Castles(player, "enemyClanInfo")[place]["id"]);
        player.Edit(it => it.Realm.Server.Skip(it.Realm, TimeSpan.FromSeconds(seconds)));
        player.Call("EndFight", Report(stars, 0));
    }

    /// <summary>
    /// `stars` is what the castle has left, so 0 is a victory and sets `isWin` to 1.
    /// </summary>
    static Hashtable Report(int stars, float health = .6f) =>
        new() { ["isWin"] = stars == 0 ? 1 : 0, ["laststar"] = stars, ["lasthp"] = health, ["lastcastle"] = "[]" };

    /// <summary>
    /// Result, whether the chest was taken, and attacks left. The result is -2 as long as there is
    /// none.
    /// </summary>
    static (object? Result, object? Claimed, object? Count) State(TestPlayer player) =>
        player.Call<Hashtable>("EnterClanWar") is var war ? (war["isWin"], war["isPrized"], war["count"]) : default;

    static List<Hashtable> Castles(TestPlayer player, string side) => HashtableTool.ToList<Hashtable>(player.Call<Hashtable>("EnterClanWar")[side])!;

    static int GuildOf(TestPlayer player) => player.Read(static it => it.Get<GuildMembership>().GuildId ?? 0);

    TestPlayer Founder(string guild, string? account = null)
    {
        var player = LogIn(account);
        player.Grant(ItemId.Gem, 200);
        player.Edit(static it => it.Get<Standing>().AddPoints(150));
        player.Call("CreateUnion", guild, 1, 0, 0, "");
        return player;
    }
}
