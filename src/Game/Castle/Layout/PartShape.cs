using System.Collections;

namespace Keepfall.Game;

/// <summary>What <see cref="CastleRules"/> needs of a row of "castle_parts".</summary>
/// <param name="Prices">Of the first, second... copy in a castle; the last one repeats.</param>
public sealed record PartShape(int Id, PartShape.PartType Type, int Quality, (int X, int Y, CellKind Kind)[] Cells, int[] Prices)
{
    const int LegendQuality = 4;

    public enum PartType
    {
        Block,
        Machine,
        /// <summary>Hangs on a wall or at its side.</summary>
        Attachment,
        Floating,
        /// <summary>Rides on another part.</summary>
        Extension,
    }

    public bool IsLegend => Quality == LegendQuality;

    /// <summary>It drops until something carries it.</summary>
    public bool Falls => Type == PartType.Block || Type == PartType.Machine && Cells[0].Kind == CellKind.Top;

    /// <summary>Other parts may hang on it or lean on it.</summary>
    public bool Holds => Type is PartType.Block or PartType.Floating;

    /// <summary>It may carry an extension.</summary>
    public bool IsHost => Cells[0].Kind is CellKind.Mounted or CellKind.Top;

    /// <param name="earlierCopies">How many of it the castle has already.</param>
    public int Price(int earlierCopies) => Prices.Length == 0 ? 0 : Prices[Math.Min(earlierCopies, Prices.Length - 1)];

    /// <exception cref="FormatException">The cells or the prices can't be read.</exception>
    public static PartShape Parse(int id, int type, int quality, string cells, string cost)
    {
        var footprint = Array.ConvertAll(cells.Split(';', StringSplitOptions.RemoveEmptyEntries), cell =>
            ZMethodTool.Split(cell, ',', -1) is [>= 0 and var x, >= 0 and var y, >= 0 and <= (int)CellKind.Free and var kind]
                ? (x, y, (CellKind)kind)
                : throw new FormatException($"castle part {id}: a cell is x,y,kind, not \"{cell}\""));
        if (footprint.Length == 0) throw new FormatException($"castle part {id} has no cells");
        return new(id, (PartType)type, quality, footprint, ZMethodTool.Split(cost, '|', 0));
    }

    public static PartShape FromRow(Hashtable row)
    {
        if (row.GetVal("cost", "").Length == 0) throw new QelException("错误的castle_parts配置信息:" + HashtableTool.ToJson(row, 0));
        try
        {
            return Parse(row.GetVal("id", 0), row.GetVal("type", 0), row.GetVal("quality", 0), row.GetVal("cells", ""), row.GetVal("cost", ""));
        }
        catch (FormatException)
        {
            Log.Error("配置信息有误：" + HashtableTool.ToJson(row, 0));
            throw;
        }
    }
}
