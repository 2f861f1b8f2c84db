namespace Keepfall.Game;

/// <summary>Plays one animation of a rig, forwards or backwards.</summary>
public sealed class SkeletonEffect : RigEffect
{
    public string animationName = "open";

    /// <summary>Holds its last frame until it is stopped, then plays backwards before it ends.</summary>
    public bool endRevertAnim;

    public override void MyStart() => Begin(inverted: false);

    public override void MyStartInverted() => Begin(inverted: true);

    public override float GetDuration() => Rig.FindAnimation(animationName)?.Duration ?? throw new QelException($"{Name}不存在动画:{animationName}");

    public override void MyStop()
    {
        if (!effectActive) return;
        base.MyStop();
        if (endRevertAnim) PlayOnce(0, animationName, Finish, backwards: true);
        else Finish();
    }

    void Begin(bool inverted)
    {
        base.MyStart();
        effectInverted = inverted;
        Rig.ClearAll();
        PlayOnce(0, animationName, Completed, inverted);
    }

    void Completed()
    {
        if (!endRevertAnim) MyStop();
    }

    void Finish()
    {
        // Played backwards it stays on its first frame; the rest pose would flash up.
        if (!effectInverted) Rig.ClearAll();
        End();
    }
}
