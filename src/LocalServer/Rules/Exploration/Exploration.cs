namespace Keepfall.LocalServer;

/// <summary>The player's way over the exploration's maps. The maps themselves are the files that the client shows.</summary>
[SavedAs("exploration")]
public sealed partial class Exploration : PlayerRecord
{
    const int Difficulties = 3;

    /// <summary>The map whose last waystone brings a frame for the player's head.</summary>
    const int FrameMap = 2, Frame = 4002;

    /// <summary>The map that the player is on.</summary>
    public int Map { get; private set; } = 1;
    public int Difficulty { get; private set; } = 1;

    /// <summary>By map and difficulty, such as 3_1.</summary>
    public Dictionary<string, ExploreLevel> Levels { get; } = [];

    /// <summary>The cut-scenes that the player has seen.</summary>
    public List<int> Stories { get; } = [];

    /// <summary>Unix seconds from which the idle chest fills; 0 before the first waystone.</summary>
    [UnixSeconds] public long IdleSince { get; private set; }

    public static int Maps => Tables.Parameters.Int("pve_map_limit") - 1;

    /// <summary>The waystone that was woken furthest on; it sets what the idle chest holds. Null at first.</summary>
    public string? LastWaystone => Levels.Values.SelectMany(static level => level.Waystones)
        .MaxBy(static id => ZMethodTool.Split(id, '_', 0) is [var map, var difficulty, var number] ? (difficulty, map, number) : default);

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>How far on the way through all maps and difficulties a level is, from 0.</summary>
    public static int StageOf(string level) => ZMethodTool.Split(level, '_', 0) is [var map, var difficulty] ? (difficulty - 1) * Maps + map - 1 : 0;

    /// <summary>Whether as many waystones of a map are awake, for systems that open by them.</summary>
    /// <param name="goal">A level and a number, such as 1_1,2.</param>
    public bool HasReached(string goal) =>
        goal.Split(',') is [var level, .. var count] && Levels.TryGetValue(level, out var done)
        && done.Waystones.Count >= (count is [var number] ? number.GetStrVal(0) : 0);

    public void Enter(int map, int difficulty)
    {
        Find(map, difficulty);
        (Map, Difficulty) = (map, difficulty);
    }

    public void Move(int map, int difficulty, GridPos cell)
    {
        var (ground, level) = Find(map, difficulty);
        Refuse.Unless(level.CanReach(ground, cell), "走不到那里");
        (level.X, level.Y) = (cell.X, cell.Y);
    }

    /// <summary>Opens a chest, or gathers what has grown.</summary>
    public Prizes Collect(int map, int difficulty, string id)
    {
        var (ground, level) = Find(map, difficulty);
        var asset = ground.GetAsset(id) ?? throw new RefusedException("没有这个宝箱");
        Refuse.If(level.Assets.TryGetValue(id, out var before) && !IsBack(asset, before, Now), "这里已经空了");
        Refuse.Unless(level.IsBeside(ground, asset), "离得太远了");
        Player.Inventory.Pay(ExploreStamina.Item, asset.costTiLi);
        level.Assets[id] = new(Now);
        if (asset.type == PveAsset.Chest) Player.Get<Tasks>().Count(TaskEvent.Chest);
        CountDeed();
        return Player.Inventory.Grant(Prizes.Parse(asset.prize));
    }

    public Prizes Wake(int map, int difficulty, string id)
    {
        var (ground, level) = Find(map, difficulty);
        var god = ground.GetGod(id) ?? throw new RefusedException("没有这座石碑");
        Refuse.If(level.Waystones.Contains(id), "这座石碑已经醒了");
        Refuse.Unless(level.IsExplored(ground, god), "探索度还不够");
        Refuse.Unless(level.IsBeside(ground, god), "离得太远了");
        if (IdleSince == 0) IdleSince = Now;
        level.Waystones.Add(id);
        if (level.IsFinished(ground)) OpenNext(map, difficulty);
        return Player.Inventory.Grant(RowOf(id).Prizes("reward"));
    }

    /// <returns>Whether the cut-scene may play: each does once.</returns>
    public bool StartStory(int id)
    {
        if (Stories.Contains(Tables.Get("polt")[id].Id)) return false;
        Stories.Add(id);
        return true;
    }

    public Prizes TakeStarPrize(int map, int difficulty, int id)
    {
        var (_, level) = Find(map, difficulty);
        var row = Tables.Get("pve_star_prize")[id];
        Refuse.If(row.Int("map_id") != map || row.Int("level_id") != difficulty, "没有这个奖励");
        Refuse.If(level.StarPrizes.Contains(id), "奖励已领取");
        Refuse.If(level.Stars < row.Int("star_num"), "未达到领取条件");
        level.StarPrizes.Add(id);
        return Player.Inventory.Grant(row.Prizes("prize"));
    }

    /// <summary>Empties the idle chest: whole steps, at the yield of the last waystone.</summary>
    public Prizes TakeIdle()
    {
        var steps = IdleSince == 0 ? 0 : Math.Min(Now - IdleSince, Tables.Parameters.Int("pve_guaji_max")) / Tables.Parameters.Int("pve_guaji_time");
        Refuse.If(steps <= 0, "宝箱还是空的");
        Player.Get<Tasks>().Count(TaskEvent.Collect);
        Player.Get<Guides>().Record(Guides.IdleChest);
        IdleSince = Now;
        return Player.Inventory.Grant([.. from text in RowOf(LastWaystone!).Text("guaji_prize").Split('|')
            let prize = new OnHookPrize(text)
            let count = prize.After((int)steps)
            where count > 0
            select (prize.id, count)]);
    }

    /// <summary>For developers: finishes all levels before one, opens that, and finds everything on it.</summary>
    /// <param name="wakesAll">Its waystones too.</param>
    /// <param name="but">The monster that is left on it.</param>
    public void GoTo(int map, int difficulty, bool wakesAll, string but = "")
    {
        var goal = $"{map}_{difficulty}";
        Refuse.Unless(Tables.Maps.ContainsKey(goal), "没有这张地图");
        foreach (var (level, ground) in Tables.Maps.Where(one => StageOf(one.Key) <= StageOf(goal)))
        {
            Finish(level, wakesAll || level != goal);
            foreach (var asset in ground.assets.Where(static asset => asset.godRate > 0)) Levels[level].Assets.TryAdd(asset.id, new(Now));
        }
        Levels[goal].Monsters.Remove(but);
        if (wakesAll) OpenNext(map, difficulty);
    }

    protected override void Check() => Require(Levels.ContainsKey($"{Map}_{Difficulty}"));

    protected override void Begin()
    {
        if (!Player.IsVeteran)
        {
            Open(1, 1);
            return;
        }
        // Everything is open to him: all waystones are awake, all monsters can be swept, and he has seen all stories.
        Stories.AddRange(Tables.Get("polt").Select(static story => story.Id));
        foreach (var level in Tables.Maps.Keys) Finish(level, wakesAll: true);
    }

    /// <summary>Lets the events come, which wait for the first waystone.</summary>
    void CountDeed()
    {
        if (IdleSince != 0) Player.Get<ExploreEvents>().Count();
    }

    static Row RowOf(string waystone) => Tables.Get("pve_stone_info").First(row => row.Text("id") == waystone);

    static bool IsBack(PveFind find, ExploreLevel.Found found, long now) => ExploreLevel.ReturnOf(find, found) is > 0 and var time && time <= now;

    ExploreLevel Open(int map, int difficulty) => Open($"{map}_{difficulty}");

    ExploreLevel Open(string level)
    {
        if (Levels.TryGetValue(level, out var known)) return known;
        var start = Tables.Maps[level].start;
        return Levels[level] = new() { X = start.X, Y = start.Y };
    }

    void Finish(string level, bool wakesAll)
    {
        var done = Open(level);
        foreach (var monster in Tables.Maps[level].monsters) done.Monsters.TryAdd(monster.id, new(0, 1));
        if (!wakesAll) return;
        done.Waystones.AddRange(Tables.Maps[level].gods.ConvertAll(static god => god.id).Except(done.Waystones).ToArray());
        if (IdleSince == 0) IdleSince = Now;
    }

    void OpenNext(int map, int difficulty)
    {
        if (map == FrameMap) Player.Get<Greetings>().SendFrame(Frame);
        if (map < Maps) Open(map + 1, difficulty);
        else if (difficulty < Difficulties) Open(1, difficulty + 1);
    }

    (PveMap Ground, ExploreLevel Level) Find(int map, int difficulty) =>
        Levels.TryGetValue($"{map}_{difficulty}", out var level) ? (Tables.Maps[$"{map}_{difficulty}"], level) : throw new RefusedException("这张地图还没有开放");
}
