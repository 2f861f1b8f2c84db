namespace Keepfall.Game;

/// <summary>Hides what is below the unit's foot while it lives, so that the stele rises out of the ground. Its fall isn't masked.</summary>
public sealed class NFACtionMoust_80001ShaderMask : UnitScript
{
    /// <summary>Its lower edge lies at the unit's origin.</summary>
    public Mask mask = null!;

    protected override void Begin() => mask.Enabled = true;

    protected override void Die(NFDestroyEvent? e) => mask.Enabled = false;
}
