namespace Keepfall.Game;

/// <summary>Makes a button skip the story after a confirmation.</summary>
public sealed class VEffectAddSkip : VEffectBase
{
    /// <summary>Set by the story's screen; called to end the story.</summary>
    public Action? SkipAction;

    public Button targets = null!;

    public override ValueTask Play()
    {
        var button = Need(targets);
        button.ForgetClicked();
        button.Clicked += _OnClickSkip;
        return default;
    }

    /// <summary>Playing back leaves the button unchanged.</summary>
    public override ValueTask PlayBack() => default;

    public override string GetName() => "增加跳过按钮";

    void _OnClickSkip()
    {
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        ZUITool.instance!.DialogOpen("是否跳过剧情?", () => SkipAction?.Invoke(), cancelBtn: true);
    }
}
