using System.Collections;

namespace Keepfall.Game;

/// <summary>The button of the gift packs that are offered for a while, with a countdown to the first one that ends. It is hidden when there are none.</summary>
public sealed class TriggerPackageBut : Component
{
    public Label label = null!;

    Hashtable? shown;
    bool asked;

    public void Load(ZUserData player)
    {
        Show(player);
        if (asked || ZServer.instance is null) return;

        // The last fight may have earned a pack.
        asked = true;
        player.FlushTriggerGiftBagData(() =>
        {
            if (!this.IsLive()) return;
            Show(player);
            if (shown is not null) StartRoutine(TriggerPackageDialog.CheckOpenTriggerPackageDialog());
        }, mask: false);
    }

    protected override void OnFrame()
    {
        // The list changes with a purchase, and whenever it is loaded again.
        if (ZUserData.instance is { } player && player.GetLatelyTimeTriggerGift() != shown) Show(player);
    }

    void Show(ZUserData player)
    {
        shown = player.GetLatelyTimeTriggerGift();
        Object.Active = shown is not null;
        if (shown is not null) label.Object.GetOrAdd<CountdownLabel>().CountTo(GamePara.TimeStampToTime(shown.GetVal("uptime", 0L)), () => Show(player));
    }
}
