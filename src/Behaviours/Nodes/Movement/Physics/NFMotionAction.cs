namespace Keepfall.Game;

/// <summary>Changes one thing about a unit's motion. Does nothing when the unit is gone or has no motion component.</summary>
public abstract class NFMotionAction : NFInstantAction
{
    protected abstract NFUnit? Target { get; }

    protected abstract void Apply(NFTransform motion);

    protected sealed override void Run(object? arg)
    {
        if (Target?.trans is { } motion) Apply(motion);
    }

    /// <summary>Throws when the unit has no collider.</summary>
    protected static NFUnit? WithBody(NFUnit? target) => target is null or NFColliderUnit ? target : throw new QelException("单位不受力");
}
