using System.Numerics;

namespace Keepfall.Game;

/// <summary>The units that one skill of the opponent has made. Only those count that live and are inside an area.</summary>
public sealed class CastUnits(Func<Vector2, bool> isInArea)
{
    readonly List<NFUnitInfo> records = [];

    public NFUnit? First
    {
        get
        {
            foreach (var record in records)
                if (Counts(record)) return record.unit;
            return null;
        }
    }

    public bool Any => First is not null;

    public IEnumerable<NFUnit> All => records.Where(Counts).Select(static record => record.unit!);

    public void Add(NFUnitInfo record) => records.Add(record);

    public void Clear() => records.Clear();

    bool Counts(NFUnitInfo record) => !NFUnitInfoTools.CheckNoneOrDes(record) && record.unit!.Object.Active && isInArea(record.unit.Transform.Position.XY());
}
