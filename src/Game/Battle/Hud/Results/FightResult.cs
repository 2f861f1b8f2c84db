using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The screen that closes a fight: both sides' stars, victory or defeat, then prestige, prizes and daily limits. This file fills it.</summary>
public sealed partial class FightResult : ZWidget<FightResult>
{
    const int Lost = 0, Won = 1;

    /// <summary>Language ids of a limit's progress; the next id is the text for the limit reached.</summary>
    static readonly Dictionary<FightResultInfoType, int> ProgressTexts = new()
    {
        [FightResultInfoType.WarMadel] = 680,
        [FightResultInfoType.CoinUpperLimit] = 682,
        [FightResultInfoType.BuffCoin] = 684,
        [FightResultInfoType.GoldCoin] = 686,
    };

    /// <summary>A template with an <see cref="AwardTemp"/>.</summary>
    public Template awardTemp = null!;

    public List<Image> myScores = [], otherScores = [];
    public Label myName = null!, otherName = null!;
    public Skeleton myHero = null!, otherHero = null!;

    /// <summary>Covers the screen; a click closes it once the presentation is over.</summary>
    public Button mask = null!;

    public Button onClickAddScore = null!;

    /// <summary>The crests, and the ribbon of a draw.</summary>
    public UiRect winImg = null!, loseImg = null!, drawImg = null!;

    /// <summary>The backdrop and weather of each outcome.</summary>
    public SceneObject[] winMood = [], loseMood = [];

    /// <summary>The sum behind the prestige change. Each of its labels is the child of its row.</summary>
    public SceneObject addScoreTip = null!;

    public Label qiangzheTip = null!, lianshengTip = null!, duanweiTip = null!, baseScoreTip = null!;
    public SceneObject transPrizes = null!, prizeParent = null!, limits = null!, weiWangParent = null!;

    /// <summary>Keeps the prizes clear of the plate with the prestige.</summary>
    public SceneObject plateRoom = null!;

    /// <summary>Says why a won duel brought no chest.</summary>
    public SceneObject fullSlots = null!;

    /// <summary>Says that the duel was lost while the player had no connection.</summary>
    public SceneObject wasAway = null!;

    public Label weiWangAdd = null!;
    public Image weiWangIcon = null!;
    public Sprite weiWangSprite = null!, starSprite = null!;

    /// <summary>For lost prestige and limits that are reached.</summary>
    public Color warningColor;

    public FightResultSceneObject[] fightResultSceneObjects = [];

    readonly List<AwardTemp> listAwards = [];
    readonly List<CanvasGroup> shownInfos = [];
    bool hasOtherShow;

    /// <summary>What the prestige row counts up to: points, or stars at the top rank.</summary>
    int weiwangAdd;

    /// <summary>Not raised after dead-ball and tournament fights, which the fight leaves by itself.</summary>
    public event QelEvent? OnClose;

    /// <param name="addScoreTb">The parts of the prestige change.</param>
    /// <param name="win">1 won, 0 lost; anything else is a draw.</param>
    public void Load(
        Hashtable? addScoreTb, string myName, int myScore, string otherName, int otherScore, int win, int weiwangAdd, List<Prize>? prizeList,
        IEnumerable<(FightResultInfoType Type, int Now, int Max)> fightResultInfoData)
    {
        WCSystemMessage.RecordWCSystemMessage(SystemMessageType.Battle, otherName, win switch { Won => "获得了胜利", Lost => "失败了", _ => "打成了平手" });
        this.myName.Text = myName;
        this.otherName.Text = otherName;
        foreach (var (i, pip) in myScores.Index()) pip.Object.Active = i < myScore;
        foreach (var (i, pip) in otherScores.Index()) pip.Object.Active = i < otherScore;
        foreach (var part in winMood) part.Active = win == Won;
        foreach (var part in loseMood) part.Active = win == Lost;
        var own = NFController.current?.role;
        Pose(myHero, own, win == Won, win == Lost);
        Pose(otherHero, NFFight.current?.allRoles.Find(role => role.team != own?.team), win == Lost, win == Won);

        fullSlots.Active = win == Won && GameWidget.FightType is GamePara.FIGHT_TYPE_1V1 or GamePara.FIGHT_TYPE_ARENA_WAR
            && prizeList?.Exists(static prize => prize.type == PrizeType.box) == false;
        prizeParent.Active = prizeList is { Count: > 0 };
        hasOtherShow = weiwangAdd != 0 || prizeParent.Active || fullSlots.Active;
        LoadPrestige(weiwangAdd, win);
        foreach (var prize in prizeList ?? []) AddPrize(prize);
        foreach (var (type, now, max) in fightResultInfoData) SetFightResultInfoShow(type, now, max);
        LoadScoreParts(addScoreTb);
        StartRoutine(ShowAnima(win switch { Won => winImg, Lost => loseImg, _ => drawImg }));
    }

    public override void Close()
    {
        base.Close();
        var fightType = NFFight.current?.fightType ?? ZUserData.instance?.fightType;
        if (fightType is not (GamePara.FIGHT_TYPE_DEADBALL or GamePara.FIGHT_TYPE_TROPHY)) OnClose?.Invoke();
    }

    protected override void OnWake()
    {
        base.OnWake();
        onClickAddScore.AddListener(() => addScoreTip.Active = !addScoreTip.Active, UISoundType.打开面板);
    }

    static string Signed(int value) => value >= 1 ? $"+{value}" : $"{value}";

    /// <summary>Puts a fighter's look on a podium; without a fighter the template's stays.</summary>
    internal static void Pose(Skeleton figure, NFRole? fighter, bool won, bool lost)
    {
        if (fighter.Live()?.Object.FindBelow<Skeleton>(inactiveToo: true) is { } look)
        {
            figure.Rig = look.Rig;
            figure.SkinName = look.SkinName;
        }
        var (first, then) = won ? ("victory", "win") : lost ? ("defeat", "lose") : ("Standby", "Standby");
        if (figure.FindAnimation(first) is null || figure.FindAnimation(then) is null) return;
        figure.Play(0, first);
        figure.Queue(0, then, loop: true);
    }

    void LoadPrestige(int change, int win)
    {
        weiwangAdd = change;
        if (change == 0) return;
        plateRoom.Active = true;
        var points = (ZUserData.instance?.userInfo).GetVal("weiwang", 0) + (win == Lost ? change : 0);
        var inStars = points >= RankNumberOrStarLevelShow.ShowStarNumber;
        if (inStars) weiwangAdd = RankNumberOrStarLevelShow.OneStarNeedRankNumber is not 0 and var perStar ? change / perStar : 0;
        weiWangIcon.Sprite = inStars ? starSprite : weiWangSprite;
        if (change < 0) weiWangAdd.Color = warningColor;
    }

    void AddPrize(Prize prize)
    {
        if (!GamePara.toolConfig.ContainsKey(prize.itemId))
        {
            Log.Error($"结算奖励里有不存在的道具:{prize.id}");
            return;
        }
        var tile = awardTemp.Create(prizeParent).Get<AwardTemp>()!;
        tile.Load(prize);
        tile.Transform.LocalScale = Vector3.Zero;
        listAwards.Add(tile);
        if (ZUserData.instance is not { } player) return;
        if (prize.type == PrizeType.bigmap_tili) player.bigMap_PhysicalPower += prize.count;
        if (prize.type != PrizeType.box) return;
        if (player.GetUserBoxsInfo(canNull: true) is { } boxes) ZUITool.instance?.myOldBoxsInfo = boxes;
        player.NeedFlushBoxInfo();
    }

    void SetFightResultInfoShow(FightResultInfoType type, int now, int max)
    {
        if (now < 1 || !hasOtherShow || !ProgressTexts.TryGetValue(type, out var textId)) return;
        var info = GetTargetObjectByType(type);
        info.text.Text = now == max ? Language.Get(textId + 1) : Language.Get(textId, now, max);
        if (now == max) info.text.Color = warningColor;
        shownInfos.Add(info.row);
        limits.Active = true;
    }

    FightResultSceneObject GetTargetObjectByType(FightResultInfoType type) =>
        Array.Find(fightResultSceneObjects, info => info.type == type) ?? throw new QelException($"当前类型错误或物体未设置 {type}");

    void LoadScoreParts(Hashtable? parts)
    {
        (string Key, Label Label)[] lines =
            [("fight_score", baseScoreTip), ("qiangdi_score", qiangzheTip), ("continuewin_score", lianshengTip), ("duanwei_score", duanweiTip)];
        foreach (var (key, label) in lines)
        {
            label.Text = Signed(parts.GetVal(key, 0));
            label.Object.Parent!.Active = parts.GetVal(key, 0) != 0;
        }
        onClickAddScore.Object.Active = Array.Exists(lines, static line => line.Label.Object.Parent!.Active);
    }
}
