namespace Keepfall.Game;

/// <summary>
/// The cards that build parts: five of the deck, the one that comes next, and the free brick. A used card goes to the end of the queue, and the next one
/// takes its place.
/// </summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>Cards in the row; the next one is behind them in the queue.</summary>
    public const int showCardCount = 5;

    /// <summary>The cards that a deck has room for. Each one left out changes the recovery of energy.</summary>
    const int MostCards = 8;

    const float FreeBrickCooldown = 15;

    /// <summary>Canvas units of a card in the row, of the chosen one, and of those beside it.</summary>
    const float CardWidth = 120, ChosenWidth = 124, OtherWidth = 119;

    readonly List<CastleCoreItem> cards = [];
    CastleCoreItem commonCard = null!;
    CastleCoreItem? nextCard;

    public CastleCoreItem castleCoreItemTemplate = null!;

    /// <summary>The row of cards, the places of the next one and of the free brick, and the box around the next one.</summary>
    public SceneObject itemPanelContentTrans = null!, nextItemParentPanelTrans = null!, commonItemTrans = null!, nextItemBox = null!;

    /// <summary>The parts of the deck: first those of the row, then the next one, then those that wait.</summary>
    [RunTime] public readonly List<int> allCardCastleIDs = [];

    /// <summary>Raised when a part was built, with its card and its cell.</summary>
    public event QelEvent<CastleCoreItem, CastleDragRect>? OnCreatedCastle;

    [RunTime] public CastleCoreItem? selectCastleCoreItem { get; private set; }

    void AddCastleItem(CastleCoreController mode)
    {
        var level = mode.castleCoreData;
        allCardCastleIDs.AddRange(ZMethodTool.Split(NFFight.current!.fightDataStruct?.otherData.GetVal("addcastledata", "") ?? "", '|', 0));
        recoverEnergyTime = level.GetVal("recoverenergy", 1f)
            + level.GetVal("addrecoverenergy", 0f) * Math.Clamp(MostCards - allCardCastleIDs.Count, 0, MostCards);
        var cooldown = level.GetVal("cardcd", 0f);
        for (var i = 0; i < Math.Min(showCardCount, allCardCastleIDs.Count); i++) cards.Add(MakeCard(itemPanelContentTrans, allCardCastleIDs[i], cooldown, i));
        nextItemBox.Active = allCardCastleIDs.Count > showCardCount;
        if (!nextItemBox.Active) return;
        nextCard = MakeCard(nextItemParentPanelTrans, allCardCastleIDs[showCardCount], cooldown, showCardCount);
        nextCard.active = false;
        if (nextCard.Get<HotKey>() is not { } hotKey) return;
        hotKey.Enabled = false;
        hotKey.cap?.Object.Parent?.Active = false;
    }

    void InitCommonItem()
    {
        commonCard = MakeCard(commonItemTrans, CastleCoreController.FreeBrick, FreeBrickCooldown, index: -1);
        commonCard.Get<HotKey>()?.BindNumber(showCardCount + 1);
    }

    CastleCoreItem MakeCard(SceneObject parent, int part, float cooldown, int index)
    {
        var card = castleCoreItemTemplate.CopyShown(parent);
        card.useCost = index >= 0;
        card.Load(part, cooldown, index);
        card.Get<HotKey>()?.BindNumber(index + 1);
        card.OnSelectItem += CastleCoreItem_OnSelectItem;
        card.OnUnSelectItem += CastleCoreItem_OnUnSelectItem;
        card.OnDragEndItem += CastleCoreItem_OnDragEnd;
        return card;
    }

    void CastleCoreItem_OnSelectItem(CastleCoreItem card)
    {
        SetSelectOperation(CurrentOperationType.None);
        selectCastleCoreItem = card;
        SetSelectOperation(CurrentOperationType.Castle);
        UpdateShowRect(card.castleID, null);
        WidenChosen();
    }

    /// <summary>Gives the chosen card of the row more room than the others.</summary>
    void WidenChosen()
    {
        var chosen = cards.Find(card => card == selectCastleCoreItem);
        foreach (var card in cards) card.Object.Rect!.SetSizeDeltaX(chosen is null ? CardWidth : card == chosen ? ChosenWidth : OtherWidth);
    }

    void CastleCoreItem_OnUnSelectItem(CastleCoreItem card) => SetSelectOperation(CurrentOperationType.None);

    void CastleCoreItem_OnDragEnd(CastleCoreItem card)
    {
        if (selectCastleCoreItem == card) PlaceAtPointer();
    }

    /// <summary>Pays for a part and puts the next card in the place of its card.</summary>
    void ChangeCastleCoreItem(CastleCoreItem card)
    {
        if (card.index < 0) return;
        curEnergy -= card.cost;
        RefreshEnergyText();
        if (nextCard is null) return;
        var (used, next) = (allCardCastleIDs[card.index], allCardCastleIDs[showCardCount]);
        allCardCastleIDs.RemoveAt(showCardCount);
        allCardCastleIDs.Add(used);
        allCardCastleIDs[card.index] = next;
        card.Reset(next, card.index);
        nextCard.Reset(allCardCastleIDs[showCardCount], showCardCount);
    }
}
