using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The normal or the advanced prize of a level of the battle pass, and its claim.</summary>
public sealed class WarMakeAwardItemTemp : Component
{
    public enum ItemPosType { Up = 1, Down }

    const float TakenAlpha = .6f;

    public ItemPosType itemPosType = ItemPosType.Up;
    public AwardTemp topAwardTemp = null!, downAwardTemp = null!;
    public CanvasGroup awards = null!;
    public Button getBT = null!;

    /// <summary>The cover of a prize that isn't reached, and the tick of a taken one.</summary>
    public SceneObject awardMask = null!, rightImage = null!;
    public Image BG = null!;
    public Sprite upBG = null!, downBG = null!, missionCanGetAwardBG = null!;

    List<Prize> _datas = [];
    int lv, seasonNum;
    bool claiming;

    /// <summary>What the player's data said at the last load.</summary>
    public AwardShowType currentType { get; private set; }

    /// <summary>What shows.</summary>
    public AwardShowType status { get; private set; }

    /// <param name="awardstr">Empty hides the cell. The normal cell takes only the first item.</param>
    public void Load(string awardstr, int seasonNum, int lv)
    {
        Object.Active = awardstr.Length > 0;
        currentType = AwardShowType.Not;
        if (!Object.Active) return;
        this.lv = lv;
        this.seasonNum = seasonNum;
        _datas = itemPosType == ItemPosType.Up ? GamePara.GetAwardList(awardstr)[..1] : Prize.StrToPrizeList(awardstr);
        topAwardTemp.Load(_datas[0]);
        downAwardTemp.Object.Active = _datas.Count > 1;
        if (_datas.Count > 1) downAwardTemp.Load(_datas[^1]);
        if (Player.warMakeLevel >= lv) currentType = (AwardShowType)Player.GetAwardMakeStatus(lv, (int)itemPosType);
        SetStatus(currentType);
    }

    public void SetStatus(AwardShowType status)
    {
        this.status = status;
        BG.Sprite = itemPosType == ItemPosType.Up ? upBG : downBG;
        awards.Alpha = status == AwardShowType.Mask ? TakenAlpha : 1;
        rightImage.Active = status == AwardShowType.Mask;
        getBT.Object.Active = status == AwardShowType.Get;
        awardMask.Active = status == AwardShowType.Not;
    }

    public void AwardCanGetUI() => BG.Sprite = missionCanGetAwardBG;

    protected override void OnWake() => getBT.Clicked += Claim;

    /// <summary>One call claims the whole cell: its arguments name no single prize.</summary>
    void Claim()
    {
        if (status != AwardShowType.Get || claiming || ZServer.instance is not { } server) return;
        claiming = true;
        var level = lv;
        object?[] cell = [lv, (int)itemPosType, seasonNum, 0];
        if (_datas.Find(static prize => prize.type == PrizeType.box) is { itemId: var box })
            Player.OpenBox(ZUserData.OpenboxMathod.warMakeBox, box, prizes => Ui.OpenBox(prizes, box, Claimed(level)), () => claiming = false, cell);
        else server.CallWithoutMask("GetWarMakePrize", (code, prizes) =>
        {
            claiming = false;
            if (code == 0) Ui.OpenShowAwardWidget(prizes as Hashtable, Claimed(level));
            ZSoundTool.PlaySound("Btn_SetOn");
        }, cell);
    }

    /// <summary>Returns where the prizes fly from. A scrolling list may have loaded another level into the cell meanwhile.</summary>
    UiRect? Claimed(int level)
    {
        claiming = false;
        if (lv == level) this.Live()?.SetStatus(AwardShowType.Mask);
        Player.FlushWarMakesStatus(() => MissionWidget.instance?.ChangeWarMedalUI());
        return this.Live()?.Object.Rect;
    }
}
