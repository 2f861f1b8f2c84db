namespace Keepfall.Game;

/// <summary>Leads to a level that is out of view. Grey and without a name while there is none.</summary>
public sealed class SkipLevelButton : Component
{
    LevelInfo? target;

    public Label label = null!;
    public Image arrow = null!;

    public event Action<int>? Clicked;

    public void Show(LevelInfo? level)
    {
        var button = Get<Button>()!;
        if (target == level && button.Interactable == level is not null) return;
        target = level;
        button.Interactable = level is not null;
        arrow.Material = level is null ? Material.Grey : null;
        label.Text = level?.Name ?? "";
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => Clicked?.Invoke(target!.levelId);
}
