using System.Collections;

namespace Keepfall.Game;

/// <summary>A condition under which a level ends, is won or is lost.</summary>
public sealed class EndTaskData(Hashtable row)
{
    public readonly EndTaskType type = (EndTaskType)row.GetVal("type_1", 0);
    public readonly EndTaskSecondType secondType = (EndTaskSecondType)row.GetVal("type_2", 0);

    /// <summary>A skill, a castle part or a time in seconds.</summary>
    public readonly int value = row.GetVal("value", "").GetStrVal(0);

    /// <summary>The limit.</summary>
    public readonly int count = row.GetVal("count", "").GetStrVal(0);

    /// <summary>The text that players read.</summary>
    public readonly string describe = row.GetVal("describe", "");

    public override string ToString() => $"{type} {secondType} {value} {count}";
}
