namespace Keepfall.Game;

/// <summary>A unit with health.</summary>
public abstract class NFHarmableUnit : NFUnit
{
    float health;

    /// <summary>Where the numbers of its harm rise; without it there are none.</summary>
    public Transform? harmPos;

    /// <summary>Gets brighter with every hit.</summary>
    public bool useFlashWhite;

    /// <summary>The unit and by how much its health changed.</summary>
    public event QelEvent<NFHarmableUnit, float>? OnHPChanged;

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

    /// <summary>As new, with this much health.</summary>
    public void SetHealth(float max) => (maxHp, hp) = (max, max);
}
