namespace Keepfall.Game;

/// <summary>Plays a skeleton's animation, or stops the current one, and lasts <see cref="keepTime"/> seconds.</summary>
public sealed class VEffectSkeleton : VEffectBase, IEitherTarget
{
    /// <summary><see cref="go"/> is used if <see cref="isGraphic"/> is set, else <see cref="go2"/>.</summary>
    public Skeleton? go, go2;
    public bool isGraphic;

    /// <summary>The animation's name; empty stops the current one.</summary>
    public string method = "";
    public bool loop;
    public float keepTime;

    public Component? Used => Skeleton;

    public Skeleton? Skeleton => isGraphic ? go : go2;

    public override ValueTask Play()
    {
        var skeleton = Need(Skeleton);
        if (method == "") skeleton.PlayNothing(0);
        else skeleton.Play(0, method, loop);
        return Tween.Wait(keepTime).Over();
    }

    public override string GetName() => $"播放骨骼动画 [{NameOf(Skeleton)}]: {method}";
}
