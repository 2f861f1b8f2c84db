/*
 * Lists the chests for sale, marks the best one and makes the unlocked ones hop. ShowChests is
 * static because the counter of the daily deals fills its own row with it.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chests for sale.</summary>
public sealed class ShopBoxPanel : ShopBase
{
    const float HopsEvery = 4;

    public ShopBoxItem shopBoxItem = null!;
    public SceneObject ItemParent = null!;

    List<ShopBoxItem> shopBoxItems = [];

    public static List<ShopBoxItem> ShowChests(SceneObject parent, ShopBoxItem template)
    {
        var chests = Player.shopToolBoxsDatas ?? [];
        var items = parent.Fill(template, chests.Count);
        foreach (var (item, goods) in items.Zip(chests)) item.Load(goods);
        return items;
    }

    public override void Init()
    {
        shopBoxItems = ShowChests(ItemParent, shopBoxItem);
        // The last unlocked chest counts as the best, so this relies on the order of the shop's
        // data. With all of them locked it is null and no mark shows.
        var best = shopBoxItems.FindLast(static chest => !chest.IsLocked);
        foreach (var chest in shopBoxItems) chest.best?.Active = chest == best;
    }

    public override void Open()
    {
        base.Open();
        shopBoxItems.FlipIn(.5f, .2f);
        // Each opening starts a new Hop, so the one from before has to end first or the chests
        // would hop twice as often.
        StopRoutines();
        StartRoutine(Hop());
    }

    /// <summary>The unlocked chests hop in turn.</summary>
    IEnumerator Hop()
    {
        for (var turn = 0; ; turn++)
        {
            yield return new WaitSeconds(HopsEvery);
            // Looked up on each turn, so chests that Init has replaced or unlocked are included.
            // With three open, turn 5 moves the one at index 2; with none, the loop just waits on.
            var open = shopBoxItems.FindAll(static chest => !chest.IsLocked);
            if (open.Count > 0) open[turn % open.Count].img_icon.Transform.Punch(Prop.LocalY, 26, .5f, count: 2, elasticity: 0);
        }
    }
}
