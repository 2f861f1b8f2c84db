namespace Keepfall.Game;

/// <summary>Keeps a dead monster's unit until its death animation is over.</summary>
public sealed class DeadAnimComponent : NFDestoryAnim
{
    public void IsOver() => State = DestroyState.Over;

    protected override void PlayDestroy(NFDestroyEvent? e) => State = DestroyState.Destorying;
}
