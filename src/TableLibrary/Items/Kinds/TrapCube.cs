namespace DOzazuDezuded;

public sealed class TrapCube : CollideCube, IHidden, IAttack
{
    /// <summary>Takes who ran into it, and the trap, whose slots say what it does.</summary>
    public event Action<ICanCollide?, TrapCube>? OnTrapTrigger;

    protected override void _Collide(CollideEvent collision) => OnTrapTrigger?.Invoke(collision.ICanCollide, this);
}
