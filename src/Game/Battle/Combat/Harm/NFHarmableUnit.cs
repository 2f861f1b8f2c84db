using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A unit with health. A hit passes <see cref="Harm"/>, which works out its amount, and then <see cref="DiffHp"/>, which applies it on both
/// clients. This file holds the data and the lifecycle.
/// </summary>
public abstract partial class NFHarmableUnit : NFColliderUnit
{
    /// <summary>Where damage numbers rise; without it, or while it is inactive, the unit shows none.</summary>
    public Transform? harmPos;

    public bool useFlashWhite;

    /// <summary>Initial value of <see cref="lockHPValue"/>.</summary>
    public float _lockHPValue = -1;

    [RunTime] public float hp;
    [RunTime] public float maxHp = 1;

    /// <summary>No hit or heal is applied.</summary>
    [RunTime] public bool lockHP;

    /// <summary>When above 0, health never ends below it.</summary>
    [RunTime] public float lockHPValue = -1;

    /// <summary>Health bars may show this unit.</summary>
    [RunTime] public bool showHP = true;

    /// <summary>Raised after the target's rates were applied; handlers may still change the amount. They are dropped at the next <c>Init</c>.</summary>
    public event QelEvent<NFHarmEvent>? OnReadyHarmRate;

    /// <summary>Raised for every hit with an amount, before dodge, crit and immunity are settled; handlers may set <c>isDodge</c>.</summary>
    public event QelEvent<NFHarmEvent>? OnHarm;

    /// <summary>A hit was applied: its total amount (positive for damage), before health was clamped.</summary>
    public event QelEvent<float>? OnHPChanged;

    /// <inheritdoc cref="OnHPChanged"/>
    public event QelEvent<NFHarmableUnit, NFHarmEvent, float>? OnHPChanged2;

    /// <summary>Raised only when health really changed, with the health lost.</summary>
    public event QelEvent<NFHarmableUnit, NFHarmEvent, float>? OnHPRealChanged;

    /// <summary>A monster was hit for at least 1 point.</summary>
    public event QelEvent<float, NFHarmEvent>? OnPVEHarm;

    /// <summary>Chained: each handler gets the seconds to lie dead so far and returns the new wait.</summary>
    public QelFun<NFUnitInfo?, float, float>? OnStartResurrect;

    /// <summary>The last handler's result is the share of maximum health with which the unit gets up.</summary>
    public QelFun<NFUnitInfo?, float, float>? OnEndResurrect;

    /// <summary>Sets the maximum health and fills it, without any event.</summary>
    public void SetHealth(float max) => hp = maxHp = max;

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        lockHP = false;
        lockHPValue = _lockHPValue;
        OnReadyHarmRate = null;
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        // Start handlers may have changed the row.
        SetHealth(RowHp);
        if (ExplorationRates.HealthRate(this) is { } rate)
        {
            SetHealth(maxHp * rate);
            info["hp"] = maxHp;
        }
        showHP = NFFight.current?.fightType != GamePara.FIGHT_TYPE_DEADBALL;
        endHarmRateResultDic ??= CollectEndHarmRates();
    }

    public override void UnitDataLvUp()
    {
        base.UnitDataLvUp();
        // Start handlers must not see the health left from the object's previous use.
        SetHealth(RowHp);
    }

    public override void MyStartMain()
    {
        base.MyStartMain();
        StartNumbers();
        lastEffectTime = lastFlashTime = float.NegativeInfinity;
        if (useFlashWhite) addColorControl?.SetFlashWhiteRate(0);
    }

    public override void ReUnitDataLvUp(int newLv)
    {
        base.ReUnitDataLvUp(newLv);
        hp += MathF.Max(0, RowHp - maxHp);
        maxHp = RowHp;
    }

    public override void MyStop()
    {
        // First: the base call returns the unit to the pool, which may reuse it at once.
        StopNumbers();
        StopResurrection();
        base.MyStop();
    }

    protected override void OnWake()
    {
        base.OnWake();
        addColorControl = Object.FindBelow<AddColorControl>(inactiveToo: true);
    }

    float RowHp => info.GetVal("hp", 0f);
}
