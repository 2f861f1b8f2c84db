namespace Keepfall.Game;

/// <summary>Tells the state machine of a projectile's look whether it flies: the bool "start", after the trigger "reset".</summary>
public abstract class FlightStateSwitch : UnitScript<NFArrow>
{
    StateAnimator animator = null!;

    protected override void Wake() => animator = Get<StateAnimator>()!;

    protected override void Begin() => Switch(flying: true);

    protected override void Die(NFDestroyEvent? e) => Switch(flying: false);

    void Switch(bool flying)
    {
        animator.Fire("reset");
        animator.Set("start", flying);
    }
}
