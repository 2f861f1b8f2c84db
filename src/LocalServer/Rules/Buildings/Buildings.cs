namespace Keepfall.LocalServer;

/// <summary>The buildings of the home screen, which produce with time.</summary>
[SavedAs("buildings")]
public sealed class Buildings : PlayerRecord
{
    const int VeteranLevel = 5;

    /// <summary>Each building's table, and the column of the main building's table that caps its level.</summary>
    static readonly Dictionary<MainSystemType, (string Table, string? Cap)> kinds = new()
    {
        [MainSystemType.Main] = ("main_system", null),
        [MainSystemType.Skill] = ("main_skill", "skill_lv"),
        [MainSystemType.Coin] = ("main_coin", "coin_lv"),
        [MainSystemType.Parts] = ("main_parts", "parts_lv"),
        [MainSystemType.Role] = ("main_role", "role_lv"),
    };

    /// <param name="Level">0 until it is built.</param>
    /// <param name="Since">Unix seconds from which its production counts.</param>
    public sealed record Building(int Level, [property: UnixSeconds] long Since);

    public Dictionary<MainSystemType, Building> All { get; } = [];

    /// <summary>The castle gate stands once the part building and the hero building do.</summary>
    public bool HasGate => Get(MainSystemType.Parts).Level > 0 && Get(MainSystemType.Role).Level > 0;

    long Now => Player.Now.ToUnixTimeSeconds();

    public Prizes Collect(MainSystemType type)
    {
        Refuse.If(Produced(type) == 0, "还没有可以领取的产出");
        Player.Get<Tasks>().Count(TaskEvent.Collect);
        return Empty(type);
    }

    /// <summary>Collects first, and returns what that gave.</summary>
    public Prizes LevelUp(MainSystemType type)
    {
        var level = Get(type).Level;
        if (Obstacle(type, level) is { } obstacle) throw new RefusedException(obstacle);
        Player.Inventory.Pay(ItemId.BuildingMaterial, PriceOf(type, level));
        var collected = Empty(type);
        All[type] = All[type] with { Level = level + 1 };
        Player.Get<Tasks>().Count(TaskEvent.Build);
        return collected;
    }

    /// <summary>Whether the next level is open, and there is material for it.</summary>
    internal bool CanLevelUp(MainSystemType type) =>
        Obstacle(type, Get(type).Level) is null && Player.Inventory.Count(ItemId.BuildingMaterial) >= PriceOf(type, Get(type).Level);

    protected override void Begin()
    {
        foreach (var type in kinds.Keys)
            All[type] = new(Player.IsVeteran ? VeteranLevel : type == MainSystemType.Main ? 1 : 0, Player.Created.ToUnixTimeSeconds());
    }

    static Row? RowOf(MainSystemType type, int level) => Tables.Get(kinds[type].Table).Find("level", level);

    /// <summary>The parameter is a list of building,points.</summary>
    static int PointsToBuild(MainSystemType type) =>
        ZMethodTool.SplitEntries(Tables.Parameters.Text("object_build_weiwang_limit")).First(pair => pair[0] == (int)type)[1];

    /// <summary>Why a building of that level can't be raised; null when it can.</summary>
    string? Obstacle(MainSystemType type, int level)
    {
        var points = Player.Get<Standing>().BestPoints;
        if (RowOf(type, level + 1) is null) return "建筑已经满级";
        if (kinds[type].Cap is { } cap && level >= CurrentRow(MainSystemType.Main).Int(cap)) return "请先升级主城";
        return points < (level == 0 ? PointsToBuild(type) : kinds[type].Cap is null ? CurrentRow(type).Int("duanweiunlock") : 0) ? "威望不足" : null;
    }

    /// <summary>The first level is free.</summary>
    int PriceOf(MainSystemType type, int level) => level == 0 ? 0 : CurrentRow(type).Int("material");

    Building Get(MainSystemType type) => All.GetValueOrDefault(type) ?? throw new RefusedException("没有这座建筑");

    Row CurrentRow(MainSystemType type) => RowOf(type, Get(type).Level)!;

    int Produced(MainSystemType type) => Get(type).Level == 0
        ? 0
        : BuildingYield.Of(CurrentRow(type).Cells, Player.Get<Expedition>().HourlyYield(type)).After(Now - All[type].Since);

    Prizes Empty(MainSystemType type)
    {
        var produced = Produced(type);
        All[type] = All[type] with { Since = Math.Max(All[type].Since, Now) };
        return Player.Inventory.Grant(GamePara.GetPrizeIdByTargetSystemType(type), produced);
    }
}
