namespace Keepfall.Game;

/// <summary>One hit: how much health it takes or, below 0, gives.</summary>
public sealed class NFHarmEvent : INFSerializable
{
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

    // The order in which they travel.
    public byte boolVals;
    public NFTag tags = NFTag.Create("");
    public float value;

    /// <summary>Without what makes it critical.</summary>
    public float valueBase;

    public NFUnitInfo? from;
    public NFUnitInfo? target;
    public List<float>? additionHarms;

    /// <summary>How much of it the target doesn't feel.</summary>
    public List<float>? ignoreSoildHarms;

    /// <summary>Whose hardness it was on which a projectile took harm.</summary>
    public NFUnitInfo? arrowPeneFromUnitInfo;

    public float addHarmRates;

    /// <summary>Without what raises the attacker's attack at present.</summary>
    public float valueStart;

    [NonSerialized] public int skillLv, skillQuality;

    /// <summary>It only looks like a hit.</summary>
    public bool isDodge
    {
        get => Has(Flags.Dodge);
        set => Set(Flags.Dodge, value);
    }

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

    /// <summary>A target that dies of it gets up again.</summary>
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

    /// <summary>It leaves the target a little health.</summary>
    public bool notDestroyTarget
    {
        get => Has(Flags.NotDestroyTarget);
        set => Set(Flags.NotDestroyTarget, value);
    }

    bool Has(Flags flag) => ((Flags)boolVals & flag) != 0;

    void Set(Flags flag, bool on) => boolVals = (byte)(on ? (Flags)boolVals | flag : (Flags)boolVals & ~flag);
}
