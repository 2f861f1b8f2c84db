using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Frames of the expedition's map while it scrolls over known land, against those at rest.</summary>
sealed class ExpeditionScroll() : ExpeditionBench(columns: 36), IComparison
{
    const float Step = 20;

    public double Limit => 1.5;

    public double? BytesLimit => 1.05;

    public void Ours()
    {
        for (var frame = 0; frame < Frames; frame++)
        {
            Map.showPanel.AnchoredPosition += new Vector2(frame < Frames / 2 ? -Step : Step, 0);
            RunFrame();
        }
    }

    public void Theirs()
    {
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }
}
