namespace Keepfall.Game;

/// <summary>Delays the rotating cube's final stop while its own script plays its death.</summary>
[Needs("销毁等待时间")]
public sealed class NFActionMount_00150Destroy : NFDestoryAnim
{
    protected override void PlayDestroy(NFDestroyEvent? e) => HoldFor(HasUnit ? Need<float>("销毁等待时间") : 0);
}
