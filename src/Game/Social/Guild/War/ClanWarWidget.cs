using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The war between two guilds: the castles of one side at a time, on a map.</summary>
public sealed partial class ClanWarWidget : ZWidget<ClanWarWidget>
{
    /// <summary>The "isWin" of a war without a result yet.</summary>
    public const int Undecided = -2;

    const int Help = 32, ItemsAFrame = 5;

    /// <summary>Seconds between two looks at how the war goes.</summary>
    const float RefreshPause = 12;

    /// <summary>What the last fight reported, and the server's reply. They show when the player is back.</summary>
    [OfPlayer] public static Hashtable? fightHs, prizeHs;

    /// <summary>The stars of the attacked castle when that fight began.</summary>
    [OfPlayer] public static int lastStar;

    /// <summary>The castle whose line-up opens again when the player returns from changing his own; null for none.</summary>
    [OfPlayer] public static int? selectItemId;

    [OfPlayer] static float scroll_verticalRate = 1;

    static readonly WaitSeconds refreshPause = new(RefreshPause);

    public ScrollView scroll = null!;

    /// <summary>Its children are the places of the castles.</summary>
    public SceneObject rect_warItemPosP = null!;
    public ClanWarItem warItem = null!;
    public Button btn_change = null!, btn_getaward = null!;
    public Label text_passNum = null!, text_myStarNum = null!, text_otherStarNum = null!, text_myUnionName = null!, text_otherUnionName = null!;
    public Label text_remainTime = null!, text_changeTip = null!;
    public Image myEmblem = null!, enemyEmblem = null!;
    public SceneObject remainTime = null!;

    /// <summary>Says on free days when the next war begins.</summary>
    public SceneObject nextWar = null!;
    public Label nextWarText = null!;

    /// <summary>Where the stars of a won fight fly to.</summary>
    public UiRect myUnionStar = null!;

    /// <summary>The light on the button and the name of the side that is shown, and on those of the other.</summary>
    public SceneObject myTipEff = null!, enemyTipEff = null!, myselect = null!, otherSelect = null!;

    Hashtable clanWarData = [];
    List<Hashtable> myClanInfos = [], otherClanInfos = [];
    int myStarNum;

    /// <summary>Those that the last fight has taken and that still fly to the score.</summary>
    int starsOnTheWay;

    bool myCamp = true;

    public List<ClanWarItem> warItems { get; } = [];

    int castleCount => myClanInfos.Count;

    int AllStars => NFRole.Stars * castleCount;

    public override void Open()
    {
        base.Open();
        NeedFlushData();
        if (WasOpen || fightHs is null || otherClanInfos.Count == 0) return;
        starsOnTheWay = StarsOfFight;
        ShowMyStars();
    }

    public override void Close()
    {
        scroll_verticalRate = scroll.VerticalPosition;
        prizeHs = fightHs = null;
        base.Close();
    }

    /// <summary>Shows the war as the server has last told.</summary>
    public void NeedFlushData()
    {
        clanWarData = Player.GetUnionWarInfo() ?? [];
        myClanInfos = clanWarData.GetValList<Hashtable>("myClenInfo", []);
        otherClanInfos = clanWarData.GetValList<Hashtable>("enemyClanInfo", []);
        var isOn = GamePara.UnionWarIsStart();
        var enemy = clanWarData.GetVal("enemyGuildId", 0);
        text_myUnionName.Text = clanWarData.GetVal("myGuildName", "");
        text_otherUnionName.Text = isOn ? ResidentMark.NameOfGuild(enemy, clanWarData.GetVal("enemyGuildName", "")) : "虚位以待";
        myEmblem.Sprite = EmblemOf("myGuildIcon");
        enemyEmblem.Sprite = EmblemOf("enemyGuildIcon");
        enemyEmblem.Object.Active = isOn;
        nextWar.Active = !isOn;
        if (!isOn) nextWarText.Text = $"{Device.OnTheWall(GamePara.UnionWarLatelyFlushDateTime()):M月d日 H:mm}开战";
        ShowBox();
        myStarNum = isOn ? AllStars - SumStarCount(otherClanInfos) : 0;
        ShowMyStars();
        text_otherStarNum.Text = $"<color={(isOn ? "#FF6974" : "#FF5F6A")}>{(isOn ? AllStars - SumStarCount(myClanInfos) : 0)}</color>/{AllStars}";
        text_passNum.Text = "进攻 x" + clanWarData.GetVal("count", 0);
        if (!isOn && !myCamp) ShowSide(my: true);
        else if (warItems.Count > 0) FlushItemInfo();

        Sprite? EmblemOf(string key) => UnionInfoBase.EmblemOf(new() { ["icon"] = clanWarData.GetVal(key, "") });
    }

    /// <summary>A star of the last fight has arrived.</summary>
    public void AddMyStarNum()
    {
        if (starsOnTheWay > 0) starsOnTheWay--;
        ShowMyStars();
    }

    public Transform? GetTargetWarItem() => selectItemId is { } place ? warItems.ElementAtOrDefault(place)?.Transform : null;

    public void OpenChat()
    {
        Ui.Open<NewChatPanel>();
        readMessages = Player.messageData.Count;
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_change.Clicked += ChangeSide;
        btn_getaward.Clicked += ClickAward;
        Ui.InitBoxShakeAnim(Shaking, awardBtImage.Object.Rect);
        topUI!.Load(SystemType.公国, "1");
        topUI.BackCallBack += Back;
        topUI.TipCallBack += static () => Ui.OpenTextPopWindow(Help);
        readMessages = Player.messageData.Count;
    }

    protected override void OnStart()
    {
        ZSoundTool.PlaySound("Panel_Open");
        StartRoutine(CreateWarItem(!GamePara.UnionWarIsStart()));
        StartRoutine(FlushWidget());
    }

    protected override void OnFrame()
    {
        var left = GamePara.unionWarEndDate - GamePara.GetServerTime();
        remainTime.Active = GamePara.UnionWarIsStart() && left > TimeSpan.Zero;
        if (remainTime.Active) text_remainTime.Text = "剩余时间：" + WTool.DealRemainTime(left, 2);
        ShowUnread();
    }

    static int SumStarCount(List<Hashtable> castles) => castles.Sum(static castle => castle.GetVal("star", 0));

    static int StarsOfFight => lastStar - fightHs.GetVal("laststar", lastStar);

    void ShowMyStars()
    {
        var ink = GamePara.UnionWarIsStart() ? "#88FEFF" : "#7DEEFF";
        text_myStarNum.Text = $"<color={ink}>{Math.Max(0, myStarNum - starsOnTheWay)}</color>/{AllStars}";
    }

    IEnumerator CreateWarItem(bool my)
    {
        while (warItems.Count < Math.Max(myClanInfos.Count, otherClanInfos.Count))
        {
            AddItem();
            if (warItems.Count % ItemsAFrame == 0) yield return null;
        }
        ShowSide(my);
        scroll.VerticalPosition = scroll_verticalRate;
        FinishCreatExecute();
    }

    void AddItem() => warItems.Add(warItem.Object.Copy(rect_warItemPosP.Child(warItems.Count)).Get<ClanWarItem>()!);

    /// <summary>Goes on where the player was before a fight, or before he changed his line-up.</summary>
    void FinishCreatExecute()
    {
        if (prizeHs is not null)
        {
            Ui.Open<ClanWarResult>()?.Open(prizeHs, StarsOfFight);
            prizeHs = null;
        }
        else if (selectItemId is { } place && warItems.ElementAtOrDefault(place) is { Object.Active: true } item) item.ClickCastle();
    }

    IEnumerator FlushWidget()
    {
        while (true)
        {
            yield return refreshPause;
            // Until the last fights have ended, there is no result.
            if (GamePara.UnionWarIsStart() || otherClanInfos.Count > 0) Player.FlushUnionWarInfo(() => this.Live()?.NeedFlushData(), mask: false);
        }
    }

    void Back()
    {
        selectItemId = null;
        Ui.SkipWidget(SystemType.公国);
    }
}
