/*
 * Reads map 1_1 from the newpve bundle, where nothing is left over, then adds two obstacles in
 * memory to close a gap. Places behind it must be reported as out of reach, those before it must
 * not.
 */
using Keepfall.ContentBuilder;
using Keepfall.Game;

namespace Keepfall.Content.Tests;

public sealed class ExplorationMapTests
{
    [Fact]
    public void Whatever_lies_behind_a_closed_gap_is_named()
    {
        Assert.Empty(ProjectContent.Open("newpve"));
        using var bundle = new AssetBundle(Path.Combine(ProjectContent.Bundles, "newpve"));
        var map = PveMapFiles.Read(bundle)["1_1"];
        Assert.Empty(ExplorationMaps.LeftOver(map));
        map.obstacles.Add(new(-1, -3));
        map.obstacles.Add(new(0, -3));
        var left = ExplorationMaps.LeftOver(map).ToList();
        Assert.Contains("level-1-10 110 at 2,7 can't be reached", left);
        Assert.DoesNotContain(left, static problem => problem.Contains("level-1-3"));
    }
}
