namespace Keepfall.Game;

/// <summary>Shows an arrow at a list's lower edge while there is more below.</summary>
public sealed class ScrollHint : Component
{
    /// <summary>Units out of view that are only the list's padding.</summary>
    const float Slack = 16;

    public SceneObject moreBelow = null!;

    protected override void OnWake()
    {
        var list = Get<ScrollView>()!;
        list.Moved += position => moreBelow.Active = Enabled && position.Y * (list.Content.Size.Y - list.Object.Rect.Size.Y) > Slack;
    }
}
