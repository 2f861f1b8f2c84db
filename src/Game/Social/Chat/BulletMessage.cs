namespace Keepfall.Game;

/// <summary>A message that flies across a fight from the right.</summary>
public sealed class BulletMessage : Component
{
    const int AreaHeight = 150, TrackHeight = 50;

    /// <summary>Longer texts fly faster, a little for each so many characters.</summary>
    const int Step = 8;
    const float Faster = .95f;

    /// <summary>The shortest way; a text that is wider than what lies beyond the screen flies further.</summary>
    const float Way = 1624;

    public Label message = null!;
    public Image plate = null!;

    /// <summary>Seconds for a short text.</summary>
    public float setMoveTime = 4;
    public Color color, ownColor;

    public Tween Load(string text, int area, int track, bool isOwn)
    {
        message.Text = text;
        plate.Color = isOwn ? ownColor : color;
        Object.Rect.FlushSize();
        Object.Rect.AnchoredPosition = new(0, -AreaHeight * area - TrackHeight * track);
        var seconds = setMoveTime * MathF.Pow(Faster, Math.Max(0, text.Length - Step) / Step);
        return Object.Rect.Tween(Prop.AnchoredX, -MathF.Max(Way, Object.Parent!.Rect.Size.X + Object.Rect.Size.X), seconds).With(Ease.Linear);
    }
}
