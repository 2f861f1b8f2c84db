namespace Keepfall.Game;

/// <summary>Masks emojis by the object's rectangle, like <see cref="RectMask"/>.</summary>
public sealed class ExpressionRectMask : Component
{
    protected override void OnWake() => Object.GetOrAdd<RectMask>();
}
