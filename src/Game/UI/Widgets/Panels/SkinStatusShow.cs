namespace Keepfall.Game;

/// <summary>A skin's status: ready for battle, in battle, to be got elsewhere, or none.</summary>
public sealed class SkinStatusShow : Component
{
    public enum SkinStatus
    {
        join,
        joining,
        skip,
        none,
    }

    public SceneObject joinWar = null!, joiningWar = null!, skip = null!, hide = null!;
    public Button clickBT = null!;

    /// <summary>The click area; enabled only for the statuses that have an action.</summary>
    public TouchArea empty = null!;
    public Label skipText = null!;

    Action? clickEvent;

    public void Open(SkinStatus status, Action? click = null, string showText = "")
    {
        clickEvent = click;
        joinWar.Active = status == SkinStatus.join;
        joiningWar.Active = status == SkinStatus.joining;
        skip.Active = status == SkinStatus.skip;
        hide.Active = status == SkinStatus.none;
        empty.Enabled = status is SkinStatus.join or SkinStatus.skip;
        if (status == SkinStatus.skip) skipText.Text = showText;
    }

    protected override void OnWake() => clickBT.Clicked += () => clickEvent?.Invoke();
}
