namespace Keepfall.Game;

/// <summary>A unit with health.</summary>
public abstract class NFHarmableUnit : NFColliderUnit
{
    float health;

    /// <summary>Where the numbers of its harm rise; without it there are none.</summary>
    public Transform? harmPos;

    /// <summary>Gets brighter with every hit.</summary>
    public bool useFlashWhite;

    /// <summary>The unit and by how much its health changed.</summary>
    public event QelEvent<NFHarmableUnit, float>? OnHPChanged;

    /// <summary>It is hit. Those who hear of it can still let it dodge.</summary>
    public event QelEvent<NFHarmEvent>? OnHarm;

    /// <summary>Asked how long it lies dead before it gets up again, one after the other.</summary>
    public QelFun<NFUnitInfo?, float, float>? OnStartResurrect;

    /// <summary>Asked with what share of its health it gets up.</summary>
    public QelFun<NFUnitInfo?, float, float>? OnEndResurrect;

    [RunTime] public float maxHp = 1;

    [RunTime]
    public float hp
    {
        get => health;
        set
        {
            var change = value - health;
            if (change == 0) return;
            health = value;
            OnHPChanged?.Invoke(this, change);
        }
    }

    /// <summary>Takes a hit.</summary>
    public virtual void Harm(NFHarmEvent harm)
    {
        HarmEvent(harm);
        if (!harm.isDodge) DiffHp(harm, isSync: false);
    }

    /// <summary>Tells of a hit.</summary>
    public void HarmEvent(NFHarmEvent harm) => OnHarm?.Invoke(harm);

    /// <summary>Takes away the health that a hit costs.</summary>
    /// <param name="isSync">It comes from the other client.</param>
    public virtual void DiffHp(NFHarmEvent harm, bool isSync) => hp -= harm.value;

    /// <summary>As new, with this much health.</summary>
    public void SetHealth(float max) => (maxHp, hp) = (max, max);
}
