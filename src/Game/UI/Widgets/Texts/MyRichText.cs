namespace Keepfall.Game;

/// <summary>A text that opens its own links: "tiaokuan" shows the list of collected personal data, anything else is a web page.</summary>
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
