namespace Keepfall.Game;

/// <summary>The top hat. At "InitIndex" it draws the lanes of its cards from the tree's seed: every three cards use each lane once.</summary>
public sealed class NFActionMount_32040Range : UnitScript<NFRangeItem>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "InitIndex" || !Life.Alive || Need<RandomSeed>(tree, "随机下标种子")?.random is not { } random) return;
        List<int> lanes = [], bag = [];
        for (var left = Need<int>(tree, "生成总量"); left > 0; left--)
        {
            if (bag.Count == 0) bag.AddRange(0, 1, 2);
            var drawn = random.Next(bag.Count);
            lanes.Add(bag[drawn]);
            bag.RemoveAt(drawn);
        }
        tree.SetP("箭矢下标集合", lanes);
    }
}
