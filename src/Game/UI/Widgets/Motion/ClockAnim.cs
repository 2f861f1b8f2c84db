namespace Keepfall.Game;

/// <summary>Moves a clock's hand on by a quarter turn every second.</summary>
public sealed class ClockAnim : Component
{
    public Image img_pen = null!;

    protected override void OnStart() => img_pen.Transform.TweenTurn(new(0, 0, -90), 1).With(Ease.ExpoInOut).Repeat(-1, LoopKind.Onward);
}
