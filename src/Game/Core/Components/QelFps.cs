namespace Keepfall.Game;

/// <summary>Shows the frame rate on the <see cref="Text"/> of the same object.</summary>
public sealed class QelFps : Component
{
    public float _updateInterval = 1;

    float _accum;
    int _frames;
    float _timeLeft;
    Text? label;

    public string fpsFormat { get; private set; } = "";

    protected override void OnStart()
    {
        _timeLeft = _updateInterval;
        label = Get<Text>();
    }

    protected override void OnFrame()
    {
        // Paused: avoid dividing by zero.
        if (Time.Delta <= 0) return;
        _timeLeft -= Time.Delta;
        _accum += Time.Scale / Time.Delta;
        _frames++;
        if (_timeLeft > 0) return;
        fpsFormat = $"{_accum / _frames:F2}FPS";
        _accum = 0;
        _frames = 0;
        _timeLeft = _updateInterval;
        if (label is not null) label.Text = fpsFormat;
    }
}
