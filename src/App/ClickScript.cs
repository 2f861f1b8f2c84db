using System.Collections;
using Keepfall.Engine;

namespace Keepfall;

/// <summary>Clicks controls by their names, one a second, to get to what a picture should show.</summary>
sealed class ClickScript(IReadOnlyList<string> names) : Component
{
    /// <summary>Seconds for a click: what comes onto the screen before it, and what it sets off.</summary>
    public const double Pace = 1;

    protected override void OnStart() => StartRoutine(Run());

    IEnumerator Run()
    {
        foreach (var name in names)
        {
            yield return new WaitRealSeconds(.7f);
            Click(name);
            yield return new WaitRealSeconds((float)Pace - .7f);
        }
    }

    static void Click(string name)
    {
        // The end of a path tells apart what has the same name.
        var control = World.FindAll<Control>().Find(c => ("/" + c.Object.Path).EndsWith("/" + name, StringComparison.Ordinal));
        if (control?.Object.FindAbove<Canvas>()?.Camera is not { } camera)
        {
            Log.Error($"There is no control {name} to click");
            return;
        }
        var at = camera.ScreenArea(control.Object.Rect).Center;
        Pointer.Report(new(PointerEventKind.Down, at));
        Pointer.Report(new(PointerEventKind.Up, at));
    }
}
