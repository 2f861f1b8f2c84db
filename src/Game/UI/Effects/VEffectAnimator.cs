namespace Keepfall.Game;

/// <summary>Plays a clip and waits <see cref="keepTime"/>. The clip isn't stopped afterwards.</summary>
public sealed class VEffectAnimator : VEffectBase
{
    public ClipPlayer playAnimator = null!;

    /// <summary>How long the step lasts, whatever the clip's length.</summary>
    public float keepTime;

    /// <summary>The clip's name.</summary>
    public string method = "";
    public bool loop;

    public override ValueTask Play()
    {
        var player = Need(playAnimator);
        var clip = player.Find(method) ?? throw new KeyNotFoundException($"{player.Object.Path} has no clip '{method}'");
        clip.Wrap = loop ? ClipWrap.Loop : ClipWrap.Once;
        player.Play(method);
        return Tween.Wait(keepTime).Over();
    }

    public override string GetName() => "控制模型动画";
}
