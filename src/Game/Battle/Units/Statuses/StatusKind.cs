using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Static description of one status: key, display title, default value and storage slot.</summary>
public sealed class StatusKind
{
    const int FromStateToImmunity = 200;

    static readonly StatusKind?[] byNumber = new StatusKind?[(int)IGNORECHANGESHEEP + 1];
    static readonly Dictionary<string, StatusKind> byKey = [];

    public required NFUnit.StatusType Type;

    /// <summary>The key in tables.</summary>
    public required string Key;

    public required string Title;

    /// <summary>The value when the row has none. Its type (float, bool or string) is the status's type.</summary>
    public required object Default;

    /// <summary>Index among the statuses of the same value type.</summary>
    public required int Slot;

    /// <summary>Upper limit of the factor from bonuses.</summary>
    public float? MostRate;

    float? leastRate;

    // The order here determines the slots.
    static StatusKind()
    {
        Add(1f,
            (SPEEDRATE, "速率"), (ATTACK, "攻击"), (GETHARM, "受到伤害"), (CRITRATE, "暴击率"), (SKILLCD, "技能CD(包括普通攻击)"), (ENERGYCD, "能量恢复速率"),
            (MAXENERGY, "能量最大值"), (NORMALATTACKCD, "普通攻击CD"), (CONTINUOUSRELEASE, "连续释放技能概率"), (SKILLATTACKCD, "技能攻击CD(不包括普通攻击)"),
            (JUMPSPEED, "跳跃速率"), (MOVESPEED, "移动速度"), (MAXSPEEDRATECHANGE, "速度比率每帧最大变化"), (CONTCONENERGY, "使用技能时有几率不消耗能量"),
            (IMMEDIATELYCOOLING, "使用技能时有几率使技能立即冷却"), (MARGESPEED, "技能裂变速度"), (LEFTSPEEDRATE, "向左移动速率"), (RIGHTSPEEDRATE, "向右移动速率"),
            (SUCKBLOODRATE, "吸血率"), (UNITSCALE, "单位大小比率"), (GETSKILLHARM, "受到技能增伤"));
        Add(0f, (ADDITIONHARM, "附加伤害"), (SEALHPUPPERLIMIT, "封印血上限"), (IGNORESOILDHARM, "忽略固定数值伤害"));
        Add(1f, (ANGERRATE, "怒气积攒速度"), (SERVANTATTACKSPEED, "召唤物攻击速度"), (BLINDSIZE, "失明尺寸"));
        Add(false,
            (CANTATTACK, "禁止普攻"), (CANTSKILL, "禁止技能"), (ISHOLD, "禁止移动(debuff)"), (ISSELFHOLD, "禁止移动(自身状态)"), (CANTCONTROL, "禁止操作"), (BLIND, "失明状态"),
            (CANFLY, "是否飞行"), (VERTIGO, "眩晕"), (FELL, "倒地"), (CANTJUMP, "禁止跳跃"), (FROZEN, "冰冻"), (CANTLEFTMOVE, "禁止向左移动"), (CANTRIGHTMOVE, "禁止向右移动"),
            (ISNODIE, "是否免死"), (ISRESURRECT, "复活"), (IGNOREGRAVITY, "忽视重力"), (IGNOREIMPLUSE, "忽视冲量"), (DIAUP, "击飞"), (IGNOREHARM, "忽视伤害"),
            (IGNORETRANSFORM, "忽视移动脚本逻辑"), (CANTBIGSKILL, "禁止大招"), (STOPLOGIC, "停止逻辑"), (STOPANIM, "停止动画"), (SPASTICITY, "僵直"), (CHANGESHEEP, "变羊"),
            (AROUSAL, "觉醒"), (ArmorDestroy, "破甲状态"),
            (IGNORECHANGESHEEP, "免疫变羊"), (IGNOREDIAUP, "免疫击飞"), (IGNOREFROZEN, "免疫冰冻"), (IGNOREFELL, "免疫倒地"), (IGNOREVERTIGO, "免疫眩晕"));
        Add("", (SEALSKILL, "封印技能"), (IMMUNEDEBUFF, "免疫Debuff"));
        Of(GETHARM).leastRate = 0;
        Of(JUMPSPEED).leastRate = .3f;
        Of(ENERGYCD).MostRate = 2;

        All = [.. byNumber.OfType<StatusKind>()];

        static void Add<T>(T def, params ReadOnlySpan<(NFUnit.StatusType Type, string Title)> kinds) where T : notnull
        {
            var slot = byKey.Values.Count(kind => kind.Default is T);
            foreach (var (type, title) in kinds)
            {
                var key = type.ToString().ToLowerInvariant();
                byNumber[(int)type] = byKey[key] = new() { Type = type, Key = key, Title = title, Default = def, Slot = slot++ };
            }
        }
    }

    public static readonly StatusKind[] All;

    /// <summary>Lower limit of the factor from reductions.</summary>
    public float? LeastRate => Type == SPEEDRATE ? GamePara.MinSpeedRate : leastRate;

    /// <summary>The immunity that blocks this status; null when there is none.</summary>
    public NFUnit.StatusType? Immunity => Type is VERTIGO or FELL or FROZEN or DIAUP or CHANGESHEEP ? Type + FromStateToImmunity : null;

    /// <summary>The status that this immunity blocks; null when this is no immunity.</summary>
    public NFUnit.StatusType? ImmuneTo => Type >= IGNOREVERTIGO ? Type - FromStateToImmunity : null;

    public static StatusKind Of(NFUnit.StatusType t) =>
        (uint)t < byNumber.Length && byNumber[(int)t] is { } kind ? kind : throw new ArgumentOutOfRangeException(nameof(t), t, null);

    /// <summary>Null when no status has that key.</summary>
    public static StatusKind? Find(string key) => byKey.GetValueOrDefault(key);
}
