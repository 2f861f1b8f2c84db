namespace Keepfall.Game;

/// <summary>Shows arrows at a list's edges while there is more beyond them.</summary>
public sealed class ScrollHint : Component
{
    /// <summary>Units out of view that are only the list's padding.</summary>
    const float Slack = 16;

    public SceneObject? moreBelow, moreLeft, moreRight;

    protected override void OnWake()
    {
        var list = Get<ScrollView>()!;
        list.Moved += position =>
        {
            var hidden = list.Content.Size - list.Object.Rect.Size;
            Hint(moreBelow, position.Y * hidden.Y);
            Hint(moreLeft, position.X * hidden.X);
            Hint(moreRight, (1 - position.X) * hidden.X);
        };
    }

    void Hint(SceneObject? arrow, float beyond) => arrow?.Active = Enabled && beyond > Slack;
}
