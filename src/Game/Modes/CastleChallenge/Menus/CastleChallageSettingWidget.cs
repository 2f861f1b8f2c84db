namespace Keepfall.Game;

/// <summary>
/// The deck for a level of the castle challenge: the parts that the player may build there, dragged from the shelf into eight slots, and the special cards,
/// which are bought. The deck lies on this device.
/// </summary>
public sealed partial class CastleChallageSettingWidget : ZWidget<CastleChallageSettingWidget>, IPartBench
{
    public const int Slots = 8;

    const int HowItWorks = 56;

    static readonly int[] SPECIAL_SKILLS = CastleCoreWidget.skillOrders;

    /// <summary>The level whose deck is edited; whoever opens the screen sets it.</summary>
    [OfPlayer] public static int SELECT_LEVEL_ID;

    /// <summary>The deck: first the parts that the level fixes, then the player's own.</summary>
    readonly List<int> userCards = [];

    readonly List<CastleChallageUserCard> slots = [];

    /// <summary>How many parts the level fixes.</summary>
    int modelCardLength;

    float recoverEnegy, addRecoverEnegy;

    public CastleChallengeItemShow itemShow = null!;
    public CastleChallageUserCard userCard = null!;
    public CastleChallageSpecialCard specialCard = null!;
    public SceneObject userCardParent = null!, specialCardParent = null!;
    public Label levelName = null!, speedText = null!, speedTitlText = null!;

    static ZUserData Player => ZUserData.instance!;

    public override void Open()
    {
        base.Open();
        if (WasOpen) return;
        topUI!.Load(SystemType.战塔大作战, "1");
        var level = GamePara.castlecore_conf[SELECT_LEVEL_ID];
        levelName.Text = LevelInfo.TitleOf(level.GetVal("levelname", ""));
        speedTitlText.Text = Language.Get(47);
        (recoverEnegy, addRecoverEnegy) = (level.GetVal("recoverenergy", 1f), level.GetVal("addrecoverenergy", 0f));
        modelCardLength = ZMethodTool.Split(level.GetVal("maincastle", ""), '|', 0).Length;
        userCards.Clear();
        userCards.AddRange(Player.GetCastleChallageUserCard(SELECT_LEVEL_ID));
        itemShow.Load();
        FlushUserCard();
        foreach (var (card, skill) in specialCardParent.Fill(specialCard, SPECIAL_SKILLS)) card.Load(skill);
    }

    public void ShowDetails(NCItem item) => ShowDetails(item.id);

    /// <summary>After a part has changed in its dialog.</summary>
    public void FlushDataByLvUp(int part)
    {
        if (Destroyed) return;
        itemShow.FlushItem(part);
        FlushUserCard();
        topUI!.FlushMoney();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack = BackFunc;
        topUI.TipCallBack = () => ZUITool.instance?.OpenTextPopWindow(HowItWorks);
        for (var i = 0; i < Slots; i++)
        {
            var slot = userCard.CopyShown(userCardParent);
            slot.Object.Name = $"slot{i + 1}";
            slot.number.Text = $"{i + 1}";
            slot.bench = this;
            slots.Add(slot);
        }
    }

    public void ShowDetails(int part)
    {
        if (ZUITool.instance?.OpenSkillInfoDialog(part, isOtherView: false, CardInfoToolType.Castle) is { } dialog)
            dialog.FlushData = () => FlushDataByLvUp(part);
    }

    /// <summary>Shows the deck, and how fast energy recovers with it.</summary>
    void FlushUserCard()
    {
        speedText.Text = $"{recoverEnegy + addRecoverEnegy * (Slots - userCards.Count):0.###}";
        foreach (var (i, slot) in slots.Index())
        {
            slot.Load(i < userCards.Count ? userCards[i] : 0, isFixed: i < modelCardLength);
            slot.ShowFlushWhite(i == userCards.Count);
        }
        itemShow.UpdateUseCount(showAnim: false);
    }

    /// <summary>Keeps the deck and returns to the map.</summary>
    void BackFunc()
    {
        if (userCards.Count == 0)
        {
            ZUITool.instance?.DialogOpen("至少装备1张卡片才可以保存开战", null, cancelBtn: false);
            return;
        }
        Player.SaveCastleChallageUserCard(userCards, SELECT_LEVEL_ID);
        Settings.Set(CastleChallengeLevelInfo.HasSetDeck, "1");
        CastleChallageSelectLevelWidget.SETTING_BACK_ID = SELECT_LEVEL_ID;
        ZUITool.instance?.SkipWidget(SystemType.战塔大作战);
    }
}
