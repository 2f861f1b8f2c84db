namespace Keepfall.Game;

/// <summary>How extensions sit on their hosts. Most sit on the host's main cell.</summary>
public static class NCPluginAdd
{
    /// <summary>Covers all of its host.</summary>
    public const int Coat = 7104;

    /// <summary>Sits on top of its host's first column.</summary>
    const int Crest = 7113;

    public static bool Check(int extension, PartShape host) =>
        extension != Crest || host is { Type: PartShape.PartType.Machine, Cells: [{ Kind: CellKind.Top }, ..] };

    /// <summary>Where the extension is drawn, counted from the host's main cell.</summary>
    public static (int X, int Y) Offset(int extension, PartShape host) => (0, extension == Crest ? TopOf(host) : 0);

    /// <summary>The host's entry with its extension's cell, which only the crest records.</summary>
    public static PlacedPart SaveInfo(PlacedPart part, PartShape host) => part with { ExtCell = part.Ext == Crest ? (part.X, part.Y + TopOf(host)) : (-1, -1) };

    static int TopOf(PartShape host) => host.Cells.Max(cell => cell.X == 0 ? cell.Y : 0);
}
