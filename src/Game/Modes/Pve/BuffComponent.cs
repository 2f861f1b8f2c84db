using System.Collections;

namespace Keepfall.Game;

/// <summary>The buffs on a monster.</summary>
[Placeholder("exploration")]
public partial class BuffComponent
{
    /// <summary>The row of a buff.</summary>
    public sealed class BuffBaseData(Hashtable row)
    {
        /// <summary>Seconds.</summary>
        public readonly float time = row.GetVal("time", 0f);

        /// <summary>Applying it again restarts its time.</summary>
        public readonly bool addReset = row.GetVal<string>("is_diejia") == "1";
        public readonly string effectName = row.GetVal("effect", "");
        public readonly int maxLayer = row.GetVal("max_cengshu", 0);

        /// <summary>Its effects, joined by |.</summary>
        public readonly string buffInfo = row.GetVal("buff_info", "");
    }
}
