using System.Collections;

namespace Keepfall.Game;

/// <summary>When a guide starts: a row of "xin_yindao".</summary>
public sealed class TriggerGuiderData(Hashtable row)
{
    public int id { get; } = row.GetVal("id", 0);

    /// <summary>Lower ones come first.</summary>
    public int priority { get; } = row.GetVal("youxian_level", 0);

    public TriggerGuiderType type { get; } = (TriggerGuiderType)row.GetVal("type", (int)TriggerGuiderType.Abandon);

    /// <summary>It starts only while one of these is open; empty for anywhere.</summary>
    public SystemType[] judgeSystemType { get; } =
        Array.ConvertAll(ZMethodTool.Split(row.GetVal("jiemian_limit", ""), ',', 0), static system => (SystemType)system);

    public int[] value { get; } = ZMethodTool.Split(row.GetVal("value", ""), ',', 0);
}
