using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows one chest where duels start, so that the next win finds a free slot: the first that the player's keys open, or else the first.</summary>
public sealed class ChestOffer : Component
{
    public MWBoxItem tile = null!;

    List<Hashtable>? shownList;
    int shownKeys;

    protected override void OnStart() => ZUserData.instance?.FetchDroppedBoxInfo();

    protected override void OnFrame()
    {
        var records = ZUserData.instance?.GetUserBoxsInfo(canNull: true);
        if (records is null || (records == shownList && shownKeys == Chest.KeysOwned)) return;
        var isNew = records != shownList;
        (shownList, shownKeys) = (records, Chest.KeysOwned);
        tile.Launch(records.Find(record => new Chest(record).Keys <= shownKeys) ?? records.FirstOrDefault(), shownKeys, isNew);
    }
}
