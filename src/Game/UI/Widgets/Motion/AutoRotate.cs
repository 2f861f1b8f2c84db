namespace Keepfall.Game;

/// <summary>Rotates steadily, or in eased whole turns with a pause after every other one.</summary>
public class AutoRotate : Spin
{
    /// <summary>Eased turns about the z axis; read once at the start.</summary>
    public bool useTween;

    /// <summary>Pauses the steady rotation.</summary>
    public bool stopRotate;

    public void StopRotate() => stopRotate = true;

    public void StartRotate() => stopRotate = false;

    protected override void OnStart()
    {
        if (!useTween || Speed == 0) return;
        Tween.InOrder(Turn(), Tween.Wait(Rng.Unit), Turn()).Repeat(-1, LoopKind.Onward);

        Tween Turn() => Transform.TweenTurn(new(0, 0, MathF.CopySign(360, Speed)), 360 / MathF.Abs(Speed)).With(Ease.SineInOut);
    }

    protected override void OnMotion()
    {
        if (!useTween && !stopRotate) base.OnMotion();
    }
}
