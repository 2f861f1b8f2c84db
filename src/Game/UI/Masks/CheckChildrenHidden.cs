namespace Keepfall.Game;

/// <summary>Sits on the dialog canvas and tells when nothing lies open there any more, and when something does again.</summary>
public sealed class CheckChildrenHidden : QelSingleton<CheckChildrenHidden>
{
    bool beforeAllSCanvasHidden = true;

    /// <summary>Off, nobody is told.</summary>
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
