namespace Keepfall.Game;

/// <summary>Keeps a projectile's sprite visible while it tumbles, and hides it at any other end.</summary>
public sealed class NFActionMount_DefaultArrowImageDestory : NFDestoryAnim<NFArrow>
{
    public override void Init()
    {
        base.Init();
        Get<Visual>()?.Enabled = true;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        if (!HasUnit || unit.hp > 0) Get<Visual>()?.Enabled = false;
        State = DestroyState.Over;
    }
}
