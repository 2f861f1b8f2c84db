namespace Keepfall.Game;

/// <summary>The slime king's ice: it slides along a road, cracks, and freezes whom it hits.</summary>
[Needs("冰冻时间")]
public sealed class RoyalIce : UnitScript<NFArrow>
{
    /// <summary>The share of its health below which it shows cracks.</summary>
    const float CrackedHealth = .5f;

    public SpriteVisual whole = null!, cracked = null!;

    Frost? frost;

    protected override void Wake() => unit.OnHPChanged += _ => ShowCracks();

    protected override void Begin()
    {
        frost ??= new(EffectNamed("frozen"), EffectNamed("thaw"));
        ShowCracks();
        unit.OnAttack += attack =>
        {
            if (attack.target is { destroyed: false, unit: { } victim }) frost.Freeze(victim, Need<float>("冰冻时间"));
        };
    }

    void ShowCracks()
    {
        cracked.Enabled = unit.hp < CrackedHealth * unit.maxHp;
        whole.Enabled = !cracked.Enabled;
    }
}
