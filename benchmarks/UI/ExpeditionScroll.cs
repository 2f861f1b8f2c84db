using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Frames of the expedition's map while it scrolls over known land, against those at rest.</summary>
sealed class ExpeditionScroll : ExpeditionBench, IComparison
{
    const float Step = 20;

    /// <summary>Without air ships, which leave by the clock and so on either side.</summary>
    public ExpeditionScroll() : base(columns: 36) => Map.airShips.Object.Active = false;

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
