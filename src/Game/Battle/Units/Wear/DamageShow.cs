namespace Keepfall.Game;

/// <summary>A look that follows the unit's health.</summary>
public abstract class DamageShow : UnitScript<NFHarmableUnit>, INFActionMountDamageShow
{
    [RunTime] public bool Stop { get; set; }

    [RunTime] public bool UIUsed { get; set; }

    /// <param name="rate">The share of health to show; the unit's own without it.</param>
    public void UpdateShow(float? rate = null)
    {
        if (!Stop) UpdateDamageShow(HasUnit ? rate ?? unit.hp / unit.maxHp : 1);
    }

    protected override void Wake() => unit.OnHPChanged += HealthChanged;

    protected override void Begin()
    {
        Stop = false;
        UpdateShow(1);
    }

    protected override void OnStart()
    {
        if (!Life.Alive) UpdateShow(1);
    }

    /// <summary>Shows the first state whose threshold is below the rate.</summary>
    protected abstract void UpdateDamageShow(float rate);

    void HealthChanged(float change)
    {
        if (Life.Alive) UpdateShow();
    }
}
