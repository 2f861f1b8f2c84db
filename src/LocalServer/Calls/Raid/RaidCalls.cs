namespace Keepfall.LocalServer;

/// <summary>The day's beast, its ranking and what it pays.</summary>
static class RaidCalls
{
    const int MostRows = 1000;

    [Call]
    static object GetTodayBossInfo(Player player)
    {
        var (raid, tries) = (RaidDamage.Of(player.Realm), player.Get<RaidTries>());
        return new
        {
            boss_info = RaidDay.At(player.Now).Beast.Id,
            boss_all_hp = raid.FullHealth,
            boss_left_hp = raid.HealthAt(player.Now),
            left_times = tries.Left,
            prize = string.Concat(tries.Boxes),
        };
    }

    /// <param name="from">A place, from 1.</param>
    [Call]
    static object GetBossRank(Player player, int from, int count)
    {
        var ranking = RaidDamage.Of(player.Realm).RankingAt(player.Now);
        var place = ranking.FindIndex(each => each.Id == player.Id) + 1;
        return new
        {
            user = Row(player.Name, place == 0 ? 0 : ranking[place - 1].Damage, place),
            all = ranking.Index().Skip(Math.Max(0, from - 1)).Take(Math.Clamp(count, 0, MostRows))
                .Select(each => Row(Person.Find(player.Realm, each.Item.Id)?.PlainName ?? "", each.Item.Damage, each.Index + 1)),
        };

        static object Row(string name, int damage, int place) => new { name, score = damage.ToString(), rank = place };
    }

    /// <param name="number">1 to 3.</param>
    /// <param name="hero">Clients name one for every kind of chest; this kind needs none.</param>
    [Call]
    static Hashtable GetBossHpPrize(Player player, int boss, int number, int hero = 0) => player.Get<RaidTries>().Take(boss, number).Unpacked.ToTable();

    /// <param name="deaths">The beast's. They follow from its health too, which decides.</param>
    /// <param name="isFirst">1 for the player who is first in the fight's setup.</param>
    [Call]
    static object BossFightEnd(Player player, int boss, int deaths, float health, Hashtable[] harms, int isFirst)
    {
        var fight = player.Realm.Server.Raids.FightOf(player.Id);
        Refuse.Unless(boss == fight.Beast, RaidHall.NoFight);
        Refuse.Unless(IsAmount(health), "参数错误");
        var scores = new Dictionary<int, (float, int)>();
        foreach (var row in harms)
        {
            var (score, seconds) = (row.GetVal("score", 0f), row.GetVal("fight_time", 0f));
            Refuse.Unless(IsAmount(score) && IsAmount(seconds), "参数错误");
            scores[row.GetVal("userid", 0)] = (score, (int)seconds);
        }
        return fight.Report(player, health, scores);
    }

    static bool IsAmount(float value) => float.IsFinite(value) && value >= 0;
}
