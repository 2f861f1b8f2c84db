namespace Keepfall.Game;

/// <summary>Runs the castle challenge. So far it only records which units walk on which of the three roads, for the cards that act on them.</summary>
[Placeholder("castle challenge")]
public sealed class CastleCoreController : Component
{
    public enum RoadType
    {
        下路,
        中路,
        上路,
    }

    static readonly float[] roadYs = [-2.2f, 1.73f, 5.6f];

    readonly List<(NFUnitInfo Record, RoadType Road)> walkers = [];

    /// <summary>It sits on the fight's object. Null in other modes.</summary>
    public static CastleCoreController? Current => NFFight.current?.Get<CastleCoreController>();

    public static float RoadY(RoadType road) => roadYs[(int)road];

    public void AddUnitToRoad(NFHarmableUnit unit, RoadType roadType) => walkers.Add((unit.GetInfo()!, roadType));

    /// <summary>The living units of a side whose bodies reach in between the bounds, from left to right.</summary>
    public List<NFUnitInfo> SearchRangeUnitAtRoad(float minX, float maxX, RoadType roadType, TeamType teamType) =>
    [
        .. from walker in walkers
        let record = walker.Record
        where walker.Road == roadType && record.teamType == teamType && !NFUnitInfoTools.CheckNoneOrDes(record) && !record.tags!.HasTag(NFFight.UnsearchableTag)
        let half = record.unit!.GetDefP("servant_castle_round", 1f) / 2
        where MathF.Min(minX, maxX) - half < record.position.X && record.position.X < MathF.Max(minX, maxX) + half
        orderby record.position.X
        select record,
    ];
}
