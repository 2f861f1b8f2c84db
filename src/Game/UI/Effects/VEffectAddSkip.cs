namespace Keepfall.Game;

/// <summary>Makes a button skip the story, once the player has confirmed that.</summary>
public sealed class VEffectAddSkip : VEffectBase
{
    /// <summary>How the screen that tells the story ends it.</summary>
    public Action? SkipAction;

    public Button targets = null!;

    public override ValueTask Play()
    {
        var button = Need(targets);
        button.ForgetClicked();
        button.Clicked += _OnClickSkip;
        return default;
    }

    /// <summary>The button stays as it is.</summary>
    public override ValueTask PlayBack() => default;

    public override string GetName() => "增加跳过按钮";

    void _OnClickSkip()
    {
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        ZUITool.instance!.DialogOpen("是否跳过剧情?", () => SkipAction?.Invoke(), cancelBtn: true);
    }
}
