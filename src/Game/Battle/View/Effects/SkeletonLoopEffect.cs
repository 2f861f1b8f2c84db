namespace Keepfall.Game;

/// <summary>Plays a start animation, then a loop until it is stopped, then an end animation. Each may be empty.</summary>
public sealed class SkeletonLoopEffect : RigEffect
{
    const int Track = 1;

    public string startAnimName = "", loopAnimName = "", endAnimName = "";

    /// <summary>Plays the end animation backwards.</summary>
    public bool endRevertPlay;

    /// <summary>Without a rig it shows nothing and lasts until it is stopped.</summary>
    bool HasRig => (skeleton ??= Object.FindBelow<Skeleton>(inactiveToo: true)) is not null;

    public override void MyStart()
    {
        if (effectActive) return;
        base.MyStart();
        if (!HasRig) return;
        if (startAnimName == "") Loop();
        else PlayOnce(Track, startAnimName, Loop);
    }

    public override void MyStop()
    {
        if (!effectActive) return;
        base.MyStop();
        if (endAnimName == "" || !HasRig) Finish();
        else PlayOnce(Track, endAnimName, Finish, endRevertPlay);
    }

    void Loop()
    {
        if (loopAnimName == "") MyStop();
        else Rig.Play(Track, loopAnimName, loop: true);
    }

    void Finish()
    {
        skeleton?.ClearAll();
        End();
    }
}
