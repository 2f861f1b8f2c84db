namespace Keepfall.Game;

/// <summary>The skins of one part, on a page of <see cref="SkillInfoDialog"/>, which applies the choice when it closes.</summary>
public sealed class CastleItemSkinDialog : Component
{
    /// <summary>A list with fewer skins gets a placeholder at its end.</summary>
    const int FullList = 3;

    const int TooFast = 127;

    readonly List<CastleSKinItem> skinItems = [];
    int startSKinId;
    DateTime lastClickTime;

    public CastleSKinItem skinItem = null!;
    public ScrollView skinScroll = null!;

    public int currentSkinId { get; private set; }

    public bool isChangeSkin => currentSkinId != startSKinId;

    /// <summary>Only the first call counts.</summary>
    public void Load(int castleId, int skinId)
    {
        if (skinItems.Count > 0) return;
        var rows = GamePara.GetCastlePartsSKinByCastleId(castleId);
        for (var i = 0; i < rows.Count + (rows.Count < FullList ? 1 : 0); i++)
        {
            skinItems.Add(skinItem.CopyShown(skinScroll.Content.Object));
            skinItems[i].Load(rows.ElementAtOrDefault(i));
            skinItems[i].ClickEvent += _ClickSkinItem;
        }
        startSKinId = skinId;
        Select(skinId);
    }

    void _ClickSkinItem(int skinId)
    {
        if (skinId == currentSkinId) return;
        var now = GamePara.GetServerTime();
        if ((now - lastClickTime).TotalSeconds <= GamePara.castleParetsSkinTime)
        {
            ZUITool.instance?.ShowMessage(Language.Get(TooFast));
            return;
        }
        lastClickTime = now;
        Object.FindAbove<SkillInfoDialog>()?.SetToolIcon(skinId);
        Select(skinId);
    }

    void Select(int skinId)
    {
        currentSkinId = skinId;
        foreach (var item in skinItems) item.SetSelect(item.skinId == skinId);
    }
}
