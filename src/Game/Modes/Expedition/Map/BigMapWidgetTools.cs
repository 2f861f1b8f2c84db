namespace Keepfall.Game;

/// <summary>The expedition's map as the player has uncovered it: what is there now, and what a way costs him.</summary>
public static partial class BigMapWidgetTools
{
    static LatticeMap Map => GamePara.bigmap_lattices;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>Whether the player has uncovered a cell.</summary>
    public static bool IsOpen(GridPos cell) => Player.GetBigMapMasks().Contains(cell);

    /// <summary>Whether a chest or monster is in sight, and neither opened nor beaten, or back again.</summary>
    public static bool IsThere(LatticeMapData thing) =>
        IsOpen(thing.GetPos())
        && (thing.latticeMapType == LatticeMapType.Box ? Player.GetBigMapBoxs() : Player.GetBigMapMonsters())?.GetValueOrDefault(thing.id) is { } entry
        && entry.time <= GamePara.GetServerTime();

    /// <summary>Whether a monster stands beside a chest, or may stand there in the mist.</summary>
    public static bool IsGuarded(LatticeMapData box) =>
        Map.Around(box.GetPos(), 1).Any(static cell =>
            Map.At(cell)?.Thing is { latticeMapType: LatticeMapType.Monster } monster && (!IsOpen(cell) || IsThere(monster)));

    /// <summary>Whether the wagon can drive onto a cell from where it stands.</summary>
    /// <param name="overlook">Chests and monsters don't count.</param>
    public static bool CanEnter(GridPos cell, bool overlook = false) =>
        IsOpen(cell)
        && (overlook && Map.At(cell)?.Thing is { latticeMapType: LatticeMapType.Box or LatticeMapType.Monster }
            || Map.CanEnter(cell, Player.GetBigMapCurrentPos(), IsThere));

    /// <summary>What the held castles of a type make in an hour.</summary>
    public static int HourlyYield(MainSystemType type) =>
        Map.HeldCastles(type, static castle => CastleInfoItem.IsHeld(castle.id)).Sum(static castle => castle.Yield.PerHour);

    /// <summary>What the server will take for a way.</summary>
    public static BigMapWay Price(IReadOnlyList<GridPos> way) =>
        Map.Price(way, GamePara.bigMap_moveAp, GamePara.bigMap_moveVision, IsOpen, Player.JudgePassPos);

    /// <summary>Takes the mist from all that comes into view on a cell.</summary>
    /// <returns>The cells that have lost it.</returns>
    public static List<GridPos> Uncover(GridPos cell)
    {
        List<GridPos> uncovered = [.. Map.Uncovers(cell, GamePara.bigMap_moveVision).Distinct().Where(static seen => !IsOpen(seen))];
        Player.UpdateBigMapMasks(uncovered);
        foreach (var seen in uncovered)
        {
            if (Map.At(seen) is not { } thing) continue;
            if (thing.latticeMapType == LatticeMapType.Castle) Player.UpdateBigMapCastles(thing.id, 0);
            if (thing.latticeMapType == LatticeMapType.Box) Player.UpdateBigMapBoxs(thing.id, 0);
            if (thing.latticeMapType == LatticeMapType.Monster) Player.UpdateBigMapMonsters(thing.id, 0);
        }
        return uncovered;
    }
}
