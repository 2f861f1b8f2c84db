using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The merchant, the treasure and the dice: a button each, and a panel that opens by itself once.</summary>
public sealed partial class NewPveWidget
{
    /// <param name="Record">Its name among the server's records of the maps.</param>
    /// <param name="Setting">With the user's id before it, the setting that holds the end of the event that was announced last.</param>
    sealed record MapEvent(NewPveEventBtn Button, string Record, string Setting, SceneObject RedPoint, RedPointModuleType Module, Action<Hashtable> Open);

    public NewPveEventBtn shop = null!, baoZang = null!, shiJian = null!;
    public SceneObject shopRedPoint = null!, baoZangRedPoint = null!, shiJianRedPoint = null!;

    MapEvent[] Events => field ??=
    [
        new(shop, "map_shop", "_NewPveMapShop", shopRedPoint, RedPointModuleType.关卡神秘商人红点, static data => Ui.Open<NewPveMerchant>()?.Load(data)),
        new(baoZang, "map_goods", "_NewPveMapGood", baoZangRedPoint, RedPointModuleType.关卡神秘宝藏红点, static data => Ui.Open<NewPveBaoZang>()?.Load(data)),
        new(shiJian, "map_random", "_NewPveMapRandom", shiJianRedPoint, RedPointModuleType.关卡神秘事件红点, static data => Ui.Open<NewPveShiJian>()?.Load(data)),
    ];

    /// <summary>Leads the hero to the treasure, whose panel opens again there.</summary>
    public void GoToTreasure(PveBaoZang treasure) => StartRoutine(Deal("GotoTask", treasure, "无法到达附近", OpenTreasure));

    /// <summary>Shows the events that are on.</summary>
    public void LoadEvents()
    {
        foreach (var one in Events) one.Button.Load(NewPveMapData.SERVER_DATA_ALL?[one.Record] as Hashtable);
    }

    void WireEvents()
    {
        foreach (var one in Events)
        {
            one.Button.onClick += data =>
            {
                one.Open(data);
                JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(one.Module, false);
            };
        }
    }

    IEnumerator OpenTreasure()
    {
        baoZang.Click();
        yield break;
    }

    /// <summary>Opens the panel of one event that the player hasn't seen yet.</summary>
    IEnumerator AnnounceEvents()
    {
        yield return new FreeMoment(ByItself.MapEvent);
        var unseen = Array.Find(Events, static one => one.Button.Object.Active && Settings.Text(Player.userId + one.Setting) != $"{one.Button.EndTime}");
        if (unseen is null) yield break;
        Settings.Set(Player.userId + unseen.Setting, $"{unseen.Button.EndTime}");
        Settings.Save();
        if (unseen.Button == shiJian) PVEMysteriousEventDialog.OpenPVEMysteriousEventDialog(OpenUnseen);
        else OpenUnseen();

        void OpenUnseen()
        {
            unseen.Button.Click();
            // Until the player opens it himself.
            JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(unseen.Module, true);
        }
    }
}
