namespace Keepfall.Game;

/// <summary>
/// The health of a monster or projectile. Its fight unit only catches the hits: that one's own health never runs out.
/// </summary>
public sealed class HpComponent : TSComponent
{
    /// <summary>Raised for every hit on the unit.</summary>
    public QelEvent<NFHarmEvent, HpComponent>? callback;

    /// <summary>Raised after a hit.</summary>
    public QelEvent<float>? hpChangeCallback;

    /// <summary>How much penetration it takes from a projectile that passes through.</summary>
    public int firm;

    /// <summary>Seconds after which a monster dies in any case.</summary>
    public float mandatoryDeadTime;

    public float hp, maxHp;
    public NFHarmableUnit? unit;

    /// <summary>The hit system listens.</summary>
    public bool addEvent;

    public bool isDead;
    public SelfType type;
    bool _isDestoryUnit;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        type = SelfType.Summon;
        addEvent = isDead = _isDestoryUnit = false;
        unit = entity.Get<NFHarmableUnit>();
        if (unit is null) return;
        unit.OnHarm += _SetOnHarm;
        unit.OnHPChanged += _SetOnHpChange;
    }

    public override void Close()
    {
        base.Close();
        callback = null;
        hpChangeCallback = null;
        if (unit is null) return;
        unit.OnHarm -= _SetOnHarm;
        unit.OnHPChanged -= _SetOnHpChange;
        unit = null;
    }

    /// <summary>Lets the fight unit die, once.</summary>
    public void DestroyUnit()
    {
        if (_isDestoryUnit) return;
        _isDestoryUnit = true;
        unit?.DieAtOnce();
    }

    void _SetOnHarm(NFHarmEvent harm) => callback?.Invoke(harm, this);

    void _SetOnHpChange(float value) => hpChangeCallback?.Invoke(value);
}
