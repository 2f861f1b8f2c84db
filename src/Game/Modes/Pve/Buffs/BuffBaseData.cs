/*
 * Parses the row of a buff into its duration, layer limit and list of effects, which
 * VyrBuffComponent then runs on a unit. Each BuffInfo holds one effect and can put it on a unit's
 * status or take it off again. Damage at intervals has no status, so the caller deals it itself.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The row of a buff that monsters give.</summary>
public sealed class BuffBaseData(Hashtable row)
{
    /// <summary>Seconds.</summary>
    public readonly float time = row.GetVal("time", 0f);

    /// <summary>Giving it again restarts its time.</summary>
    public readonly bool addReset = row.GetVal<string>("is_diejia") == "1";
    public readonly string effectName = row.GetVal("effect", "");
    /// <summary>
    /// Zero still allows one layer, since VyrBuffData raises the limit to at least 1.
    /// </summary>
    public readonly int maxLayer = row.GetVal("max_cengshu", 0);
    public readonly BuffInfo[] buffInfos =
        [.. row.GetVal("buff_info", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static text => new BuffInfo(text))];

    /// <summary>One of its effects.</summary>
    public sealed class BuffInfo
    {
        /// <summary>
        /// SetHp has no entry, so Apply throws for it; callers have to skip that type first.
        /// </summary>
        static readonly Dictionary<BuffType, NFUnit.StatusType> statuses = new()
        {
            [BuffType.Attack] = NFUnit.StatusType.ATTACK,
            [BuffType.GetHarm] = NFUnit.StatusType.GETHARM,
            [BuffType.MoveSpeed] = NFUnit.StatusType.SPEEDRATE,
            [BuffType.GetSkillHarm] = NFUnit.StatusType.GETSKILLHARM,
            [BuffType.SummonAttackSpeed] = NFUnit.StatusType.SERVANTATTACKSPEED,
            [BuffType.CantSkill] = NFUnit.StatusType.CANTSKILL,
            [BuffType.IsHold] = NFUnit.StatusType.ISHOLD,
            [BuffType.Blind] = NFUnit.StatusType.BLIND,
            [BuffType.Dizziness] = NFUnit.StatusType.VERTIGO,
            [BuffType.CantJump] = NFUnit.StatusType.CANTJUMP,
            [BuffType.Frozen] = NFUnit.StatusType.FROZEN,
        };

        readonly bool isDebuff;

        /// <param name="text">The type, the value, 1 for a debuff, and the interval, separated by commas.</param>
        public BuffInfo(string text)
        {
            // For example, "2,0.3,1,0" is a MoveSpeed debuff of 0.3 without an interval. Any other
            // number of values throws, and the whole row fails to load.
            var values = text.Split(',');
            if (values.Length != 4) throw new FormatException($"an effect of a buff has four values, not \"{text}\"");
            type = (BuffType)values[0].GetStrVal(0);
            value = values[1].GetStrVal(0f);
            isDebuff = values[2] == "1";
            interval = values[3].GetStrVal(0f);
        }

        public BuffType type { get; }

        /// <summary>For each layer: a share for factors, hit points for damage, 1 for a state.</summary>
        public float value { get; }

        /// <summary>Seconds between two hits.</summary>
        public float interval { get; }

        /// <summary>
        /// Taking an effect off needs the same number of layers as putting it on: a value of 0.1
        /// put on with 3 layers adds 0.3, and only 3 layers remove 0.3 again.
        /// </summary>
        public void Apply(NFUnit unit, int layers, bool on)
        {
            var status = statuses[type];
            // Relies on the order of BuffType, where the states follow the factors. States are
            // switched on or off, and neither value nor layers matter.
            if (type >= BuffType.CantSkill) NFFight.Override(unit, on, status);
            else if (isDebuff && on) unit.AddPRateDiff(status, value * layers);
            else if (isDebuff) unit.RemovePRateDiff(status, value * layers);
            else if (on) unit.AddPRateAdd(status, value * layers);
            else unit.RemovePRateAdd(status, value * layers);
        }
    }
}
