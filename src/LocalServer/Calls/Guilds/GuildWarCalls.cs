/*
 * Shows the castle war to a guild's members and passes on their attacks, reports and claims.
 * CastleWars, one for the realm, finds the guild's war, and the CastleWar decides what a player
 * may do. A war can be running, over or missing, and the calls treat these differently: the
 * overview falls back to the guild's own castles, while WarOf refuses if there is none. An attack
 * starts with ClanFight and ends with EndFight, which finds the war by its attacker.
 */
namespace Keepfall.LocalServer;

/// <summary>The castle war between guilds.</summary>
static class GuildWarCalls
{
    /// <summary>The war as it stands. Without one, what the guild would defend, with the result of the last one.</summary>
    [Call]
    static object? EnterClanWar(Player player)
    {
        var wars = CastleWars.Of(player.Realm);
        if (player.Get<GuildMembership>().Guild is not { } guild) return null;
        var war = wars.Find(guild);
        var attacker = war?.Enter(player, guild);
        // Without a war both sides are null, so own and enemy may be read only where isOn is true
        // or war is known to exist.
        var (own, enemy) = war?.SidesOf(guild.Id) ?? default;
        var isOn = war is { IsOver: false };
        // isWin stays Undecided until a war is over, then is 1 or 0. isPrized is 0, a prize still
        // to take, only if the war is over and the player fought and has not claimed; with no war
        // or a running one it is 1.
        return new
        {
            myClenInfo = (isOn ? own.Castles : wars.CastlesOf(guild)).Select(Row),
            enemyClanInfo = isOn ? enemy.Castles.Select(Row) : [],
            myGuildName = guild.Name,
            myGuildIcon = guild.Emblem.ToString(),
            enemyGuildName = isOn ? enemy.Name : "",
            enemyGuildIcon = isOn ? enemy.Emblem.ToString() : "",
            enemyGuildId = isOn ? enemy.Guild : 0,
            isWin = war is null || isOn ? ClanWarWidget.Undecided : own.HasWon ? 1 : 0,
            isPrized = war is null || isOn || attacker is { HasFought: true, HasClaimed: false } ? 0 : 1,
            count = isOn ? attacker?.Left ?? 0 : 0,
        };
    }

    /// <param name="side">0 for the player's own, 1 for the enemy.</param>
    [Call]
    static object ClickClan(Player player, int castle, int side)
    {
        var (guild, wars) = (Guild.Of(player), CastleWars.Of(player.Realm));
        // A war that is over counts as none, leaving both sides null. Side 0 then shows the
        // guild's own castles, and any other side an empty list, so the search below refuses.
        var sides = wars.Find(guild) is { IsOver: false } war ? war.SidesOf(guild.Id) : default;
        var castles = side == 0 ? sides.Own?.Castles ?? wars.CastlesOf(guild) : sides.Enemy?.Castles ?? [];
        var target = castles.Find(each => each.Id == castle) ?? throw new RefusedException("没有这座城池");
        var guard = Contender.Guarding(target, player);
        // The castle's state in the war goes before the guard's own: lasthp comes from the target,
        // and the guard's layout is sent only while the target has no Ruins.
        return new
        {
            roleinfo = new { roleid = guard.Formation.roleid, rolelv = guard.Formation.rolelv, lasthp = target.Health },
            castledata = new { castlelv = guard.Castle.level, castledata = target.Ruins ?? guard.Castle.test_com, skin = guard.Castle.skin },
            castlecom_infos = FightDataStruct.CastleItem.ToHts(guard.Castle.com_tb),
            weiwang = target.Points.ToString(),
        };
    }

    /// <summary>
    /// WarOf runs first and sets guild, which Attack then receives.
    /// </summary>
    [Call]
    static Hashtable ClanFight(Player player, int castle) => WarOf(player, out var guild).Attack(player, guild, castle);

    /// <param name="report">"laststar", "lasthp" and "lastcastle" of the castle that the player has attacked.</param>
    [Call]
    static Hashtable EndFight(Player player, Hashtable report) => CastleWars.Of(player.Realm).AttackedBy(player)
        .Report(player, report.GetVal("laststar", -1), report.GetVal("lasthp", -1f), report.GetVal("lastcastle", "-")!).ToTable();

    /// <param name="hero">The chests are for no hero.</param>
    [Call]
    static Hashtable GetClanWarPrize(Player player, int hero) => WarOf(player, out var guild).Claim(player, guild).ToTable();

    /// <summary>
    /// Only a missing war is refused. One that is over passes, which claiming needs, since
    /// EnterClanWar shows a prize as open only after the end.
    /// </summary>
    static CastleWar WarOf(Player player, out Guild guild)
    {
        guild = Guild.Of(player);
        return CastleWars.Of(player.Realm).Find(guild) ?? throw new RefusedException(CastleWar.NotOn);
    }

    /// <summary>
    /// An Attacker of 0 means that nobody is attacking the castle; any other id makes is_battle 1.
    /// </summary>
    static object Row(WarCastle castle) =>
        new { id = castle.Id, name = castle.Name, star = castle.Stars, is_battle = castle.Attacker == 0 ? 0 : 1, weiwang = castle.Points.ToString() };
}
