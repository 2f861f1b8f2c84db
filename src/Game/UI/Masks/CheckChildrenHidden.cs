namespace Keepfall.Game;

/// <summary>On the dialog canvas: raises events when the last dialog closes and when the first one opens.</summary>
public sealed class CheckChildrenHidden : QelSingleton<CheckChildrenHidden>
{
    bool beforeAllSCanvasHidden = true;

    /// <summary>False suppresses the events.</summary>
    public bool checking = true;

    public event QelEvent? OnHiddenChildren;

    public event QelEvent? OnShowChildren;

    protected override void OnChildrenChanged()
    {
        if (ZUITool.instance is not { } ui) return;
        var hidden = ui.IsAllSCanvasHidden();
        if (hidden == beforeAllSCanvasHidden) return;
        beforeAllSCanvasHidden = hidden;
        if (checking) (hidden ? OnHiddenChildren : OnShowChildren)?.Invoke();
    }
}
