using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The editor's frames while a cannon is carried over a castle of as many stones as can be paid, against its frames at rest.</summary>
sealed class CastleDrag : ScreenBench, IComparison
{
    const int Stone = 7000, Cannon = 7007;

    readonly PartWidget editor;

    public CastleDrag()
    {
        editor = Open<PartWidget>();
        editor.Edit(static grid =>
        {
            grid.Load([]);
            for (var i = 0; i < grid.Rules.MaxCost; i++) grid.Add(Stone, 0, i % grid.Rules.Columns, grid.Rules.Rows - 1);
        });
        editor.castleMapUI.Follow(animate: false);
    }

    public double Limit => 1.5;

    public void Ours()
    {
        var shelf = Screen.Size * new Vector2(.85f, .5f);
        editor.crane.Lift(Cannon, 0, shelf);
        for (var frame = 0; frame < Frames; frame++)
        {
            editor.crane.Carry(Screen.Size * Vector2.Lerp(new(.6f, .2f), new(.1f, .8f), (float)frame / Frames));
            RunFrame();
        }
        editor.crane.Drop(shelf);
    }

    public void Theirs()
    {
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }
}
