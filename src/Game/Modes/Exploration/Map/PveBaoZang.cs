using System.Collections;

namespace Keepfall.Game;

/// <summary>The treasure that lies somewhere for a while.</summary>
public sealed class PveBaoZang : PveItemBase
{
    /// <summary>The server's record.</summary>
    public Hashtable? data;

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveBaoZang treasure) data = treasure.data;
    }
}
