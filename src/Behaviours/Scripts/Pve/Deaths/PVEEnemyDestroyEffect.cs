namespace Keepfall.Game;

/// <summary>Stops the effects on a dying unit and gives them time to fade.</summary>
public sealed class PVEEnemyDestroyEffect : NFDestoryAnim
{
    /// <summary>Seconds by which that delays the unit's final stop.</summary>
    public float waitDestroyTime;

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        foreach (var effect in unit.Object.FindAllBelow<FightEffect>()) effect.MyStop();
        if (waitDestroyTime > 0) HoldFor(waitDestroyTime);
        else State = DestroyState.Over;
    }
}
