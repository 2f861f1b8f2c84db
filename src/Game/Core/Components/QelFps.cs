namespace Keepfall.Game;

/// <summary>Shows the frame rate on the <see cref="Text"/> of the same object, else in the upper left corner of the screen.</summary>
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
        label = Get<Text>() ?? (ZUITool.instance is { } ui ? InCorner(ui) : null);
    }

    protected override void OnDestroy()
    {
        if (label.Live() is { } shown && shown.Object != Object) shown.Object.Destroy();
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
        label.Live()?.Text = fpsFormat;
    }

    static Text InCorner(ZUITool ui)
    {
        var corner = new UiRect { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), SizeDelta = new(80, 20) };
        return new SceneObject(nameof(QelFps), corner, ui.ACanvas.Object).Add(new Text { Size = 16, Align = Align.Left });
    }
}
