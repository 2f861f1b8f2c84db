using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The units created by one skill of the opponent. Counts those that are alive and were inside an area at the last <see cref="CheckArea"/>, so a fast
/// projectile still counts a little beyond it.
/// </summary>
public sealed class CastUnits(Func<Vector2, bool> isInArea)
{
    readonly List<(NFUnitInfo Record, bool IsInside)> entries = [];

    public NFUnit? First
    {
        get
        {
            foreach (var entry in entries)
                if (Counts(entry)) return entry.Record.unit;
            return null;
        }
    }

    public bool Any => First is not null;

    public IEnumerable<NFUnit> All => entries.Where(Counts).Select(static entry => entry.Record.unit!);

    public void Add(NFUnitInfo record) => entries.Add((record, true));

    public void Clear() => entries.Clear();

    public void CheckArea()
    {
        entries.RemoveAll(static entry => NFUnitInfoTools.CheckNoneOrDes(entry.Record));
        for (var i = 0; i < entries.Count; i++) entries[i] = entries[i] with { IsInside = isInArea(entries[i].Record.unit!.Transform.Position.XY()) };
    }

    static bool Counts((NFUnitInfo Record, bool IsInside) entry) =>
        entry.IsInside && !NFUnitInfoTools.CheckNoneOrDes(entry.Record) && entry.Record.unit!.Object.Active;
}
