namespace Keepfall.Game;

/// <summary>Shows in the studio where the links of a text lead.</summary>
public sealed class LinkSample : Component
{
    public HyperlinkText notice = null!;

    protected override void OnStart() => notice.onHrefClick += target => ZUITool.instance!.ShowMessage(target);
}
