namespace Keepfall.Game;

/// <summary>One way to get an item, perhaps with a button that leads there.</summary>
public sealed class NeedItemWay : Component
{
    public Label text = null!;
    public Button go = null!;

    /// <param name="jump">Where it leads; see <see cref="ZUITool.SkipWidget(string)"/>.</param>
    public void Load(string description, string? jump, Action leave)
    {
        text.Text = description;
        go.Object.Active = !string.IsNullOrEmpty(jump);
        go.Clicked += () =>
        {
            leave();
            ZUITool.instance?.SkipWidget(jump!);
        };
    }
}
