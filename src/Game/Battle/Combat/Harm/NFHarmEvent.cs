namespace Keepfall.Game;

/// <summary>One hit or heal, handed to the target's <see cref="NFHarmableUnit.Harm"/>. Positive amounts are damage, negative ones healing.</summary>
public sealed class NFHarmEvent : INFSerializable
{
    /// <summary>Applied to a critical hit at creation; the pipeline swaps it for the attack event's own factor.</summary>
    public const float CritFactor = 1.5f;

    public const float UsualCritChance = .05f;

    /// <summary>The places of <see cref="from"/> and <see cref="target"/> among the serialized values.</summary>
    public const int FromIndex = 4, TargetIndex = 5;

    [Flags]
    enum Flags : byte
    {
        Dodge = 1,
        AllShowNum = 2,
        Crit = 4,
        Resurrect = 8,
        NoBallisticAttack = 16,
        NotDestroyTarget = 32,
    }

    // Serialized in this order.
    public byte boolVals;
    public NFTag tags;
    public float value;

    /// <summary>The amount before the crit factor.</summary>
    public float valueBase;

    public NFUnitInfo? from;
    public NFUnitInfo? target;
    public List<float>? additionHarms;

    /// <summary>The amount with the additional ones.</summary>
    public float Total
    {
        get
        {
            var total = value;
            foreach (var extra in additionHarms ?? []) total += extra;
            return total;
        }
    }

    /// <summary>Flat amounts that the target ignores; their sum is taken off the main and extra harms.</summary>
    public List<float>? ignoreSoildHarms;

    /// <summary>For the self-damage of a projectile: the unit whose hardness caused it.</summary>
    public NFUnitInfo? arrowPeneFromUnitInfo;

    /// <summary>The applied amount is multiplied by 1 plus this.</summary>
    public float addHarmRates;

    /// <summary>The amount without the attacker's current attack bonus.</summary>
    public float valueStart;

    [NonSerialized] public int skillLv, skillQuality;

    public NFHarmEvent() : this(null) { }

    NFHarmEvent(NFTag? tags) => this.tags = tags ?? NFTag.Create("");

    /// <summary>The crit chance used at creation, 0 to 1.</summary>
    public float critRate { get; set; }

    /// <summary>Applies the hit on this client alone instead of through the fight-event relay.</summary>
    public bool ignoreHarmSync { get; set; }

    public bool IsSelfHarm => from == target;

    /// <summary>Another unit's hit that is strong enough to make a servant flinch.</summary>
    public bool IsHeavy => !IsSelfHarm && value > 200;

    /// <summary>Plays the hit effects and does no harm.</summary>
    public bool isDodge
    {
        get => Has(Flags.Dodge);
        set => Set(Flags.Dodge, value);
    }

    /// <summary>Shows the number even when a no-death status swallows the hit.</summary>
    public bool allshowNum
    {
        get => Has(Flags.AllShowNum);
        set => Set(Flags.AllShowNum, value);
    }

    public bool isCrit
    {
        get => Has(Flags.Crit);
        set => Set(Flags.Crit, value);
    }

    /// <summary>A target brought to 0 health resurrects instead of dying.</summary>
    public bool isResurrect
    {
        get => Has(Flags.Resurrect);
        set => Set(Flags.Resurrect, value);
    }

    public bool noBallisticAttack
    {
        get => Has(Flags.NoBallisticAttack);
        set => Set(Flags.NoBallisticAttack, value);
    }

    /// <summary>Leaves the target at least 1 health.</summary>
    public bool notDestroyTarget
    {
        get => Has(Flags.NotDestroyTarget);
        set => Set(Flags.NotDestroyTarget, value);
    }

    static float BaseCritChance => NFFight.current?.baseCritChance ?? UsualCritChance;

    /// <summary>Rolls the crit from the attacker's crit status.</summary>
    /// <param name="tags">The pipeline adds to this set: pass a clone of one that is kept.</param>
    /// <param name="isCrit">Forces a critical hit.</param>
    public static NFHarmEvent Create(
        int skillQuality, int skillLv, NFTag? tags, float harm, NFUnit from, NFUnit target, bool isCrit = false, bool allshowNum = false,
        bool isResurrect = false, bool ignoreHarmSync = false, bool notDestroyTarget = false, NFUnitInfo? arrowPeneFromUnitInfo = null) =>
        Create(
            skillQuality, skillLv, tags, harm, from.GetInfo(), target.GetInfo(), isCrit, allshowNum, isResurrect, ignoreHarmSync, notDestroyTarget,
            arrowPeneFromUnitInfo, from, from.GetStatusP<float>(NFUnit.StatusType.CRITRATE) - 1 + BaseCritChance);

    /// <summary>For an attacker that may be gone: rolls the crit with the base chance.</summary>
    /// <inheritdoc cref="Create(int, int, NFTag, float, NFUnit, NFUnit, bool, bool, bool, bool, bool, NFUnitInfo)" path="/param"/>
    public static NFHarmEvent Create(
        int skillQuality, int skillLv, NFTag? tags, float harm, NFUnitInfo from, NFUnitInfo? target, bool isCrit = false, bool allshowNum = false,
        bool isResurrect = false, bool ignoreHarmSync = false, bool notDestroyTarget = false, NFUnitInfo? arrowPeneFromUnitInfo = null) =>
        Create(
            skillQuality, skillLv, tags, harm, from, target, isCrit, allshowNum, isResurrect, ignoreHarmSync, notDestroyTarget,
            arrowPeneFromUnitInfo, from.unit.Live(), BaseCritChance);

    /// <summary>A hit without an attacker, on this client alone. It is never critical.</summary>
    public static NFHarmEvent FromNobody(int skillQuality, int skillLv, NFTag tags, float harm, NFUnit target) => Create(
        skillQuality, skillLv, tags, harm, null, target.GetInfo(), isCrit: false, allshowNum: false, isResurrect: false, ignoreHarmSync: true,
        notDestroyTarget: false, null, null, critChance: -1);

    static NFHarmEvent Create(
        int skillQuality, int skillLv, NFTag? tags, float harm, NFUnitInfo? from, NFUnitInfo? target, bool isCrit, bool allshowNum,
        bool isResurrect, bool ignoreHarmSync, bool notDestroyTarget, NFUnitInfo? arrowPeneFromUnitInfo, NFUnit? attacker, float critChance)
    {
        isCrit = isCrit || critChance >= NFFight.current?.GetRandom(0f, 1f);
        return new(tags)
        {
            skillQuality = skillQuality,
            skillLv = skillLv,
            value = isCrit ? harm * CritFactor : harm,
            valueBase = harm,
            valueStart = harm > 0 && attacker is not null ? harm / attacker.GetAttackRate() : harm,
            from = from,
            target = target,
            critRate = critChance,
            isCrit = isCrit,
            allshowNum = allshowNum,
            isResurrect = isResurrect,
            ignoreHarmSync = ignoreHarmSync,
            notDestroyTarget = notDestroyTarget,
            arrowPeneFromUnitInfo = arrowPeneFromUnitInfo,
        };
    }

    bool Has(Flags flag) => ((Flags)boolVals & flag) != 0;

    void Set(Flags flag, bool on) => boolVals = (byte)(on ? (Flags)boolVals | flag : (Flags)boolVals & ~flag);
}
