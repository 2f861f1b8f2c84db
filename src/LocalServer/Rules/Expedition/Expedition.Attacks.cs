namespace Keepfall.LocalServer;

/// <summary>Attacks on castles and monsters. The client plays those that are real fights; the others are decided here, by power.</summary>
public sealed partial class Expedition
{
    /// <summary>Seconds that no victory is faster than.</summary>
    const int ShortestFight = 10;

    /// <summary>Rounding between the fight's clock and this one, in seconds.</summary>
    const int Tolerance = 2;

    /// <summary>One victory in so many brings the additional prize.</summary>
    const int BonusEvery = 3;

    /// <summary>Unix seconds of the last walk, attack or find. No fight that is reported can have begun earlier.</summary>
    [UnixSeconds] public long ChangedAt { get; private set; }

    /// <summary>The player's power on the map, in percent of a point.</summary>
    long PowerOnMap => (long)CombatPower.Of(Player) * (100 + (BuffEnd > Now ? Buff : 0));

    /// <summary>Attacks a castle that falls to the greater power; the badge doesn't count.</summary>
    /// <returns>The prizes of the victory, or null.</returns>
    public Prizes? TakeByPower(int id)
    {
        var castle = CastleAt(id, isFought: false);
        return CombatPower.Of(Player) >= CombatPower.Of(castle.dataHt) ? Take(castle) : null;
    }

    /// <summary>Attacks a monster, against which the powers are the odds. It costs stamina either way.</summary>
    /// <returns>The prizes of the victory, or null.</returns>
    public Prizes? BeatByPower(int id, out Happening? left)
    {
        var monster = MonsterAt(id, isFought: false);
        Player.Inventory.Pay(ExpeditionStamina.Item, monster.ap);
        ChangedAt = Now;
        left = null;
        return Player.Chance.NextInt64(monster.dataHt.GetVal("monster_zhanli", 1) * 100L) < PowerOnMap ? Beat(monster, out left) : null;
    }

    /// <summary>Ends a siege that the client has played. A lost one costs nothing.</summary>
    /// <param name="seconds">How long the fight was.</param>
    public Prizes EndSiege(int id, bool won, float seconds)
    {
        var castle = CastleAt(id, isFought: true);
        if (!won) return [];
        CheckTime(seconds);
        return Take(castle);
    }

    /// <summary>Ends a fight against a camp of monsters that the client has played. It costs stamina either way.</summary>
    /// <param name="seconds">How long the fight was.</param>
    public Prizes EndRaid(int id, bool won, float seconds, out Happening? left)
    {
        var monster = MonsterAt(id, isFought: true);
        if (won) CheckTime(seconds);
        Player.Inventory.Pay(ExpeditionStamina.Item, monster.ap);
        left = null;
        ChangedAt = Now;
        return won ? Beat(monster, out left) : [];
    }

    void CheckTime(float seconds) => Refuse.Unless(seconds >= ShortestFight && seconds <= Now - ChangedAt + Tolerance, "战斗时间不对");

    LatticeMapData CastleAt(int id, bool isFought)
    {
        var castle = Beside(id, LatticeMapType.Castle);
        Refuse.If(castle.isMain || TakenAt(castle) > 0, "这座城已经是你的了");
        Refuse.Unless(castle.IsFought == isFought, "不能这样进攻");
        Refuse.If(Player.Inventory.Count(ItemId.SiegeToken) < castle.ap, "攻城令不足,无法攻击");
        return castle;
    }

    LatticeMapData MonsterAt(int id, bool isFought)
    {
        var monster = Beside(id, LatticeMapType.Monster);
        Refuse.Unless(IsThere(monster), "这只怪物已经被打败了");
        Refuse.Unless(monster.IsFought == isFought, "不能这样进攻");
        return monster;
    }

    /// <summary>Something that the player has seen, and beside which his wagon stands.</summary>
    LatticeMapData Beside(int id, LatticeMapType type)
    {
        var thing = Map.ById(id);
        Refuse.If(thing is null || thing.latticeMapType != type || !IsOpen(thing.GetPos()), "那里什么也没有");
        Refuse.Unless(IsBeside(new(X, Y), thing), "离得太远了");
        return thing;
    }

    internal static bool IsBeside(GridPos cell, LatticeMapData thing) => Map.Around(cell, 1).Any(near => Map.At(near)?.Thing == thing);

    Prizes Take(LatticeMapData castle)
    {
        Player.Inventory.Pay(ItemId.SiegeToken, castle.ap);
        Clear(castle);
        return Player.Inventory.Grant(Prizes.Parse(castle.dataHt.GetVal("firstreward", "")));
    }

    /// <param name="left">What the monster's first defeat leaves on its cell.</param>
    Prizes Beat(LatticeMapData monster, out Happening? left)
    {
        var isFirst = TakenAt(monster) == 0;
        Clear(monster);
        var prizes = Prizes.Parse(monster.dataHt.GetVal(isFirst ? "firstreward" : "reward", ""));
        if (Player.Chance.Next(BonusEvery) == 0) prizes.Add(Prizes.Parse(monster.dataHt.GetVal("probability_reward", "")));
        var arrived = Player.Inventory.Grant(prizes);
        left = isFirst && monster.dataHt.GetVal("event_id", 0) is var id and not 0 ? Happen(monster.id, id) : null;
        return arrived;
    }

    /// <summary>Notes that something was taken, opened or beaten. Its cells cost nothing any more.</summary>
    void Clear(LatticeMapData thing)
    {
        ChangedAt = Now;
        Taken[thing.id] = new(Now);
        Passed.UnionWith(thing.Cells().Select(Map.IdOf));
    }
}
