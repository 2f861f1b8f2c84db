namespace Keepfall.Game;

/// <summary>The stele rises with the clip "Normal" and topples with "FallDown".</summary>
public sealed class NFActionMount_80001Destory : NFDestoryAnim
{
    public ClipPlayer nowAnim = null!;

    /// <summary>Seconds by which the fall delays the unit's final stop.</summary>
    public float waitTime;

    public override void Init()
    {
        base.Init();
        PlayOnce("Normal");
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        PlayOnce("FallDown");
        HoldFor(waitTime);
    }

    void PlayOnce(string clip)
    {
        nowAnim.Find(clip)?.Wrap = ClipWrap.Once;
        nowAnim.Play(clip);
    }
}
