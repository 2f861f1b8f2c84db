namespace Keepfall.Game;

/// <summary>One of the castle's values, and beside it the next level's value or the gain.</summary>
public sealed class CastleStatRow : Component
{
    Tween rolling;

    public Label now = null!, next = null!;
    public SceneObject arrow = null!;

    public void Show(int value, int? nextValue)
    {
        rolling.Stop();
        now.Text = $"{value}";
        arrow.Active = nextValue is { } after && after != value;
        next.Text = arrow.Active ? $"{nextValue}" : "";
    }

    /// <summary>Counts up from the old value, then shows the gain.</summary>
    public Tween Roll(int from, int to, float delay)
    {
        const float RollTime = .6f;
        Show(from, null);
        return rolling = Tween.Value<float>(() => from, value => now.Text = $"{value:F0}", to, RollTime).After(delay)
            .WhenStarted(static () => ZSoundTool.PlaySound("Effect_numup")).WhenDone(() => next.Text = to > from ? $"+{to - from}" : "");
    }

    protected override void OnDestroy() => rolling.Stop();
}
