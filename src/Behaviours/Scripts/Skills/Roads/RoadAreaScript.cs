namespace Keepfall.Game;

/// <summary>Base of the areas that act on the monsters of a stretch of road, and on some of the units that touch their collider.</summary>
[Needs("servant_castle_round")]
public abstract class RoadAreaScript : UnitScript<NFRangeItem>
{
    readonly List<NFUnitInfo> touching = [], found = [];

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += contact =>
        {
            if (Life.Alive && Tracks(contact.target!)) touching.Add(contact.target!.GetInfo()!);
        };
        unit.OnCollideTriggerLeave += contact => touching.RemoveAll(record => record.unit is null || record.unit == contact.target);
    }

    protected override void End() => touching.Clear();

    /// <summary>Whether a unit counts while it touches the collider.</summary>
    protected abstract bool Tracks(NFUnit other);

    /// <summary>Each living unit once: those on the roads, then those that touch. The next call refills the list.</summary>
    protected List<NFUnitInfo> Targets(params ReadOnlySpan<CastleCoreController.RoadType> roads)
    {
        found.Clear();
        var opponents = unit.team?.type == TeamType.Right ? TeamType.Left : TeamType.Right;
        var (x, half) = (Transform.Position.X, Need<float>("servant_castle_round") / 2);
        foreach (var road in roads)
            if (CastleCoreController.Current is { } mode) Collect(mode.SearchRangeUnitAtRoad(x - half, x + half, road, opponents));
        Collect(touching);
        return found;
    }

    void Collect(List<NFUnitInfo> records)
    {
        foreach (var record in records)
            if (record is { destroyed: false, unit: NFHarmableUnit } && !found.Contains(record)) found.Add(record);
    }
}
