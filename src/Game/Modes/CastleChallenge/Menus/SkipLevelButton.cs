namespace Keepfall.Game;

/// <summary>Leads to a level that is out of view. Grey while there is none.</summary>
public sealed class SkipLevelButton : Component
{
    LevelInfo? target;
    Button button = null!;

    public Label label = null!;

    public event Action<int>? Clicked;

    public void Show(LevelInfo? level)
    {
        if (target == level && button.Interactable == level is not null) return;
        target = level;
        button.Interactable = level is not null;
        label.Text = level?.Name ?? "";
    }

    protected override void OnWake()
    {
        button = Get<Button>()!;
        button.Clicked += () => Clicked?.Invoke(target!.levelId);
    }
}
