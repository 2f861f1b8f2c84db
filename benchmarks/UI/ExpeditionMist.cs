using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Frames while the mist fades round the wagon, against those at rest.</summary>
sealed class ExpeditionMist() : ExpeditionBench(columns: 0), IComparison
{
    public double Limit => 1.5;

    public void Ours()
    {
        Map.fogMask.Load();
        foreach (var cell in GamePara.bigmap_lattices.Uncovers(LatticeMap.Start, GamePara.bigMap_moveVision)) Map.fogMask.Open(cell);
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }

    public void Theirs()
    {
        Map.fogMask.Load();
        for (var frame = 0; frame < Frames; frame++) RunFrame();
    }
}
