/*
 * Keeps the home screen and an arena with two users side by side and runs frames with just one of
 * them active. BoutFrame times Ours as well.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>An arena with its crowd, against the home screen.</summary>
sealed class ArenaFrame : ScreenBench, IComparison
{
    readonly SceneObject arena, home;

    public ArenaFrame()
    {
        // Home comes first because the arena is created under its parent.
        home = Open<MainWidget>().Object;
        var ring = Assets.Load<Template>("ui", "zwidget", "ArenaMatchWidget").Create(home.Parent).Get<ArenaMatchWidget>()!;
        var state = new ArenaData();
        state.Load(
            new Hashtable { ["zoneid"] = 1, ["arenaid"] = 101, ["users"] = new object[] { new Hashtable { ["id"] = 7 }, new Hashtable { ["id"] = 8 } } });
        ring.Open(state);
        arena = ring.Object;
        // Three seconds of frames pass here, outside the measurement.
        World.RunFor(3, 1 / 60.0);
    }

    public double Limit => 1.5;

    public double? BytesLimit => 1.5;

    public void Ours() => Run(arena, home);

    public void Theirs() => Run(home, arena);

    /// <summary>
    /// Hides one before it shows the other, so both never draw together.
    /// </summary>
    static void Run(SceneObject shown, SceneObject hidden)
    {
        (hidden.Active, shown.Active) = (false, true);
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }
}
