namespace Keepfall.Game;

/// <summary>How extensions sit on their hosts. Most sit on the host's main cell.</summary>
public static class NCPluginAdd
{
    /// <summary>Covers every cell of its host.</summary>
    public const int Coat = 7104;

    /// <summary>Sits on top of its host's first column.</summary>
    const int Crest = 7113;

    public static bool Check(int extension, PartShape host) =>
        extension != Crest || host is { Type: PartShape.PartType.Machine, Cells: [{ Kind: CellKind.Top }, ..] };

    /// <summary>Where the extension is drawn, counted from the host's main cell.</summary>
    public static IEnumerable<(int X, int Y)> Offsets(int extension, PartShape host) => extension switch
    {
        Coat => host.Cells.Select(cell => (cell.X, cell.Y)),
        Crest => [(0, TopOf(host))],
        _ => [(0, 0)],
    };

    /// <summary>The host's entry with its extension's cell, which only the crest records.</summary>
    public static PlacedPart SaveInfo(PlacedPart part, PartShape host) => part with { ExtCell = part.Ext == Crest ? (part.X, part.Y + TopOf(host)) : (-1, -1) };

    static int TopOf(PartShape host) => host.Cells.Max(cell => cell.X == 0 ? cell.Y : 0);
}
