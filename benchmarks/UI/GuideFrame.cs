using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The home screen under a guide that talks and points, against the same without one.</summary>
sealed class GuideFrame : ScreenBench, IComparison
{
    readonly SceneObject overlay;

    public GuideFrame()
    {
        var home = Open<MainWidget>();
        var canvas = Novice.instance!.Canvas;
        overlay = canvas.Object;
        canvas.ShowLabelByType(new("让我们开始一场正式的比试吧。", 0, NoviceC.ShowType.UpLeft, "", "", Stays: false));
        GuideTarget button = home.fightBut!;
        canvas.ShowFingerPoint(button);
        canvas.Light(button, usable: true);
        World.RunFor(3, 1 / 60.0);
    }

    public double Limit => 1.15;

    /// <summary>Frames make none. The few of either side come from showing and hiding it.</summary>
    public double? BytesLimit => 3;

    public void Ours() => Run(true);

    public void Theirs() => Run(false);

    void Run(bool guided)
    {
        overlay.Active = guided;
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }
}
