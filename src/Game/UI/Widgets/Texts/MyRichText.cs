namespace Keepfall.Game;

/// <summary>A text that opens its links itself: web pages outside the game, "tiaokuan" the rules for personal data.</summary>
public sealed class MyRichText : HyperlinkText
{
    public MyRichText() => DefaultHrefColor = null;

    protected override void OnHrefClick(string target)
    {
        base.OnHrefClick(target);
        if (target == "tiaokuan") ZUITool.instance?.OpenPrivacyDialog()?.OpenOnly(PrivacyDisplayType.个人信息收集清单);
        else ZUITool.OpenURL(target);
    }
}
