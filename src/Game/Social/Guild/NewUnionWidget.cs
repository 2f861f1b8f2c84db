namespace Keepfall.Game;

/// <summary>The screen of the player's guild.</summary>
public sealed class NewUnionWidget : ZWidget<NewUnionWidget>
{
    public UnionDownUi? downUi;

    public override void Open()
    {
        base.Open();
        downUi?.Load();
    }

    /// <summary>Shows a panel anew when the player looks at it.</summary>
    public static void Flush(ShowUnionPanel kind)
    {
        if (instance?.downUi is { } panels && panels.CurrentShowUnionPanel == kind) panels.ShowPanelFunc(kind, false);
    }
}
