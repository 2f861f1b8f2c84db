using System.Collections;

namespace Keepfall.Game;

/// <summary>Only delays its unit's final stop, for example while a death animation plays.</summary>
public sealed class NFEmptyDestoryAnim : NFDestoryAnim
{
    /// <summary>Seconds before the end of the wait at which a role's object is removed.</summary>
    const float RoleRemovalLead = 2;

    /// <summary>Raised when the delay has run out.</summary>
    public event QelEvent? DestroyEvent;

    public float waitTime;

    /// <summary>Leaves the role's object in place.</summary>
    public bool dontCheckRole;

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        State = waitTime > 0 ? DestroyState.Destorying : DestroyState.Over;
        if (waitTime > 0) StartRoutine(WaitTask());
    }

    IEnumerator WaitTask()
    {
        var role = Object.FindAbove<NFRole>();
        if (role is not null) ZUITool.Vibrate(VibrateType.巨强);
        var left = waitTime;
        while (left > 0)
        {
            yield return null;
            left -= Time.Delta;
            if (!dontCheckRole && left < RoleRemovalLead) role.Live()?.Object.Destroy();
        }
        DestroyEvent?.Invoke();
        State = DestroyState.Over;
    }
}
