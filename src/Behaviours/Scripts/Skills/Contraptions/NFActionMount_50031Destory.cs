namespace Keepfall.Game;

/// <summary>The airship's look. It falls when its balloon has burst, and else blows apart in the air.</summary>
[Needs(BalloonBurst, FallTime)]
public sealed class NFActionMount_50031Destory : NFDestoryAnim
{
    const string BalloonBurst = "气球爆炸", FallTime = "等待下落时间";
    const int IdleTrack = 1, ActionTrack = 2;
    const float BlastTime = .7f;

    /// <summary>Seconds by which the airship is gone before its tree's fall ends.</summary>
    const float FallLead = .02f;

    /// <summary>The airship, on this object.</summary>
    public Skeleton baseAnim = null!;

    /// <summary>The explosion. Its object needs a death animation of its own, too.</summary>
    public Skeleton boomAnim = null!;

    /// <summary>The seed that hangs ready under the airship.</summary>
    public SceneObject daoDanObj = null!;

    public override void Init()
    {
        base.Init();
        boomAnim.ClearAll();
        boomAnim.Get<Visual>()!.Enabled = false;
        baseAnim.Get<Visual>()!.Enabled = true;
        baseAnim.ClearAll();
        baseAnim.Play(IdleTrack, "Standby", loop: true);
        daoDanObj.Active = true;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "attack" || !Life.Alive) return;
        baseAnim.Overlay(ActionTrack, "attack")?.Ended += _ => daoDanObj.Active = true;
        daoDanObj.Active = false;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        var falls = Need<bool>(BalloonBurst);
        boomAnim.Get<Visual>()!.Enabled = true;
        boomAnim.Play(ActionTrack, falls ? "boom_qiqiu" : "boom_feiting");
        if (falls) baseAnim.Play(ActionTrack, "Fall", loop: true);
        else HiddenAirship();
        HoldFor(falls ? Need<float>(FallTime) - FallLead : BlastTime, Finish);
    }

    void HiddenAirship() => baseAnim.Get<Visual>()!.Enabled = false;

    void Finish()
    {
        HiddenAirship();
        boomAnim.Get<Visual>()!.Enabled = false;
        baseAnim.ClearAll();
        boomAnim.ClearAll();
    }
}
