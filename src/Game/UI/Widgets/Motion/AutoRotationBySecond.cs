namespace Keepfall.Game;

/// <summary>Springs on by a quarter turn every second while it plays.</summary>
public sealed class AutoRotationBySecond : Component
{
    public bool isPlaying;

    Tween seq;

    public void Play() => Switch(true);

    public void Stop() => Switch(false);

    protected override void OnStart()
    {
        seq = Transform.TweenTurn(new(0, 0, -90), 1).With(Ease.ElasticOut).Repeat(-1, LoopKind.Onward);
        Switch(isPlaying);
    }

    void Switch(bool on)
    {
        isPlaying = on;
        seq.Pause(!on);
    }
}
