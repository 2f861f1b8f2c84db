namespace Keepfall.Game;

/// <summary>Leads to a level that is out of view. Hidden while there is none.</summary>
public sealed class SkipLevelButton : Component
{
    LevelInfo? target;

    public Label label = null!;

    public event Action<int>? Clicked;

    public void Show(LevelInfo? level)
    {
        Object.SetActiveWithCheck(level is not null);
        if (target == level || level is null) return;
        target = level;
        label.Text = level.Name;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => Clicked?.Invoke(target!.levelId);
}
