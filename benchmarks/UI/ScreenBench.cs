/*
 * Takes the place of the picture output while a screen is measured, so a frame does all its work
 * up to the quads and then drops them. Derived benchmarks open a widget with Open and advance it
 * with RunFrame.
 */
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A screen whose frames run up to their quads.</summary>
abstract class ScreenBench : IPictureOutput, IDisposable
{
    protected const int Frames = 60;

    /// <summary>
    /// Read before the constructor body replaces it, so Dispose can put it back.
    /// </summary>
    readonly IPictureOutput? output = Pictures.Output;

    protected ScreenBench()
    {
        ProjectContent.Open(static _ => { });
        Fonts.Open();
        Pictures.Output = this;
        Player = HeadlessFight.Prepare();
    }

    protected ZUserData Player { get; }

    public void Dispose() => Pictures.Output = output;

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads) { }

    protected static void RunFrame() => World.RunFrame(1 / 60.0);

    protected static T Open<T>() where T : ZWidget<T>
    {
        ZUITool.instance!.OpenWidget<T>();
        World.RunFor(3, 1 / 60.0);
        return ZWidget<T>.instance!;
    }
}
