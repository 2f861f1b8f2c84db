namespace Keepfall.Game;

/// <summary>A pig that shots knock about.</summary>
public abstract class PigAnimation : UnitScript<NFServant>
{
    protected const float StrongestHit = 100;

    const float ControlForce = 30;

    /// <summary>A shot shorter than this has no direction of its own.</summary>
    const float ShortestShot = .2f;

    protected override void Wake()
    {
        unit.OnPlayAnim += (name, _, _, _, _) => PlayAnim(name);
        unit.OnHarm += Push;
    }

    // A step later: a servant sets its usual forces at the very end of its start.
    protected override void Begin() => After(0, () =>
    {
        unit.trans?.SetControlForceX(ControlForce);
        unit.trans?.SetControlForceY(ControlForce);
    });

    protected abstract void PlayAnim(string name);

    /// <summary>Takes a shot's hit and returns the impulse's size.</summary>
    protected abstract float Struck(float damage);

    void Push(NFHarmEvent hit)
    {
        if (!Life.Alive || hit.from is not NFArrowInfo shot) return;
        var way = shot.topPosition - shot.heartPosition;
        if (way.Length() < ShortestShot) way = unit.Transform.Position - shot.heartPosition;
        var impulse = way.Unit() * Struck(hit.value);
        unit.trans?.AddImpulse(impulse.X, impulse.Y, openG: true);
    }
}
