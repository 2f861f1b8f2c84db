namespace Keepfall.LocalServer;

/// <summary>Fights against the monsters on the maps, and sweeps of those that were beaten before.</summary>
public sealed partial class Exploration
{
    /// <summary>Seconds that no win is faster than.</summary>
    const int ShortestFight = 5;

    const int MostStars = 3;

    /// <summary>The fight that was begun last and isn't reported yet.</summary>
    public ExploreFight? Fight { get; private set; }

    /// <summary>Remembers the fight. It costs nothing until it is won.</summary>
    public void StartFight(int map, int difficulty, string id)
    {
        var (ground, level) = Find(map, difficulty);
        var monster = MonsterOf(ground, id);
        Refuse.If(level.Monsters.ContainsKey(id), "这只怪物已经被打败了");
        Refuse.Unless(level.IsBeside(ground, monster), "离得太远了");
        Refuse.If(Player.Inventory.Count(ExploreStamina.Item) < monster.costTiLi, "体力不足");
        Fight = new($"{map}_{difficulty}", id, Now);
    }

    /// <summary>Ends the fight that was begun. Only a win costs and pays.</summary>
    /// <param name="boxes">The boxes that monsters dropped.</param>
    /// <param name="lifeLeft">The share of the hero's health.</param>
    /// <returns>The prizes of the victory, and those of the boxes.</returns>
    public (Prizes Victory, Prizes Boxes) EndFight(int map, int difficulty, string id, bool won, int boxes, float lifeLeft)
    {
        var (ground, level) = Find(map, difficulty);
        var monster = MonsterOf(ground, id);
        Refuse.If(Fight is null || Fight.Level != $"{map}_{difficulty}" || Fight.Monster != id, "没有这场战斗");
        Refuse.If(won && Now - Fight.Since < ShortestFight, "战斗时间不对");
        Fight = null;
        if (!won) return ([], []);
        // Other calls may have spent the stamina meanwhile.
        Player.Inventory.Pay(ExploreStamina.Item, Math.Min(monster.costTiLi, Player.Inventory.Count(ExploreStamina.Item)));
        var stars = 1 + ZMethodTool.Split(Tables.Parameters.Text("pve_star_hp"), ',', 0f).Count(share => lifeLeft >= share);
        Beat(level, id, stars, times: 1);
        var box = Tables.Parameters.Ints("pve_fight_box");
        return (PayVictory(monster, isFirst: true), Player.Inventory.Grant(box[0], box[1] * Math.Clamp(boxes, 0, MonstersIn(monster))));
    }

    /// <summary>Beats a monster again without a fight.</summary>
    /// <returns>The prizes of each time.</returns>
    public List<Prizes> Sweep(int map, int difficulty, string id, int times)
    {
        var (ground, level) = Find(map, difficulty);
        var monster = MonsterOf(ground, id);
        Refuse.Unless(times == 1 || times == Tables.Parameters.Int("pve_saodang_num") || times == Tables.Parameters.Int("pve_saodang_num2"), "扫荡次数不对");
        Refuse.Unless(level.Monsters.TryGetValue(id, out var before), "还没有打败过这只怪物");
        Refuse.Unless(CanSweep(monster, before, Now), "怪物还没有回来");
        Refuse.Unless(level.IsBeside(ground, monster), "离得太远了");
        Player.Inventory.Pay(ExploreStamina.Item, (long)monster.costTiLi * times);
        Beat(level, id, Math.Min(MostStars, before.Stars + times), times);
        Player.Get<Guides>().Record(Guides.Sweep);
        return [.. Enumerable.Range(0, times).Select(_ => PayVictory(monster, isFirst: false))];
    }

    /// <summary>Whether a monster that was beaten before can be beaten again. With all stars most stay away.</summary>
    internal static bool CanSweep(PveMonster monster, ExploreLevel.Found before, long now) => IsBack(monster, before, now)
        && (before.Stars < MostStars || ZMethodTool.Split(RowOf(monster.godId).Text("special_monster", ""), ',', "").Contains(monster.id));

    static PveMonster MonsterOf(PveMap map, string id) => map.GetMonster(id) ?? throw new RefusedException("没有这只怪物");

    /// <summary>All that can come in a fight. One without waves is a stage, whose monsters the table doesn't tell.</summary>
    static int MonstersIn(PveMonster monster)
    {
        const int InStage = 10;
        var waves = Tables.Get("pve_guanka_conf")[monster.pveId.GetStrVal(0)].Text("monster_info", "");
        if (waves.Length == 0) return InStage;
        return waves.Split('|').Sum(static wave => wave.Split(',') is { Length: > 14 } values
            ? (values[9] == "1" ? values[12].GetStrVal(1) : 1) * (values[10] == "1" ? Math.Max(1, values[14].GetStrVal(1)) : 1)
            : 1);
    }

    void Beat(ExploreLevel level, string id, int stars, int times)
    {
        level.Monsters[id] = new(Now, stars);
        Player.Get<Tasks>().Count(TaskEvent.Monster, times);
        CountDeed();
        Player.Realm.Scores.Set(LocalServer.Scores.Exploration, Player, Levels.Values.Sum(static one => one.Stars));
    }

    Prizes PayVictory(PveMonster monster, bool isFirst)
    {
        var row = Tables.Get("pve_map_prize")[monster.prize.GetStrVal(0)];
        var prizes = row.Prizes("guding_prize");
        var drops = row.Prizes("prize_str");
        if (drops.Count > 0 && (isFirst || Player.Chance.NextSingle() < Tables.Parameters.Float("pve_drop_rate")))
            prizes.Add([drops[Player.Chance.Next(drops.Count)]]);
        if (isFirst) prizes.Add(row.Prizes("first_prize"));
        return Player.Inventory.Grant(prizes);
    }
}
