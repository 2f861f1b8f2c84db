namespace Keepfall.Game;

/// <summary>A chest that opens at a number of stars.</summary>
public sealed class CastleChallageAwardBox : Component
{
    public enum BoxStatus
    {
        Null,

        /// <summary>Stars are missing.</summary>
        Not,
        CanGet,
        Get,
    }

    const float FlashTime = .2f;

    static readonly Color ready = Color.Parse("#3a2a10");

    readonly Dictionary<string, Particles> AwardPs = [];

    /// <summary>False from the click on, until the box shows what has come of it.</summary>
    bool canClick = true;

    int boxId;

    public Button getBT = null!;
    public Image getBTBG = null!, chest = null!, starPlate = null!;
    public Label starNumber = null!;
    public SceneObject rightImage = null!, redTip = null!;

    /// <summary>Grounds by status: stars are missing, it can be opened, it was opened.</summary>
    public Sprite cantGetBT = null!, canGetBT = null!, isGetBT = null!;

    /// <summary>The plate of the number, before and once the box can be opened.</summary>
    public Sprite plate = null!, readyPlate = null!;

    /// <summary>1 to 3.</summary>
    [RunTime] public int index;

    /// <summary>Its prizes have been shown.</summary>
    public event Action? Opened;

    [RunTime] public BoxStatus status { get; private set; }

    string ShakeName => nameof(CastleChallageAwardBox) + index;

    /// <param name="progress">The stars of the round.</param>
    /// <param name="celebrate">Flashes when it has become full.</param>
    public void Load(int boxId, int star, int progress, bool celebrate)
    {
        canClick = true;
        var next = ZUserData.instance!.CastleChallageBoxData.Contains(index) ? BoxStatus.Get : progress < star ? BoxStatus.Not : BoxStatus.CanGet;
        if (next == status && boxId == this.boxId) return;
        (this.boxId, status) = (boxId, next);
        starNumber.Text = $"{star}";
        starNumber.Color = next == BoxStatus.CanGet ? ready : Color.White;
        starPlate.Sprite = next == BoxStatus.CanGet ? readyPlate : plate;
        starPlate.Object.Active = next != BoxStatus.Get;
        getBTBG.Sprite = next switch { BoxStatus.Get => isGetBT, BoxStatus.CanGet => canGetBT, _ => cantGetBT };
        var icon = GamePara.GetToolIcon(boxId);
        chest.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.toolicon, next == BoxStatus.Get ? icon + "-open" : icon, canNull: true)
            ?? ZResTool.GetToolIcon(boxId);
        rightImage.Active = next == BoxStatus.Get;
        redTip.Active = next == BoxStatus.CanGet;

        ZUITool.instance?.StopBoxShareAnimByName(ShakeName);
        if (next != BoxStatus.CanGet) SetAwardPS();
        else
        {
            ZUITool.instance?.PlayBoxShakeAnimByName(ShakeName, 2, 4, 4);
            if (celebrate) SetAwardPS("UI_PVE_StarShow01");
            Tween.Wait(celebrate ? FlashTime : 0).WhenDone(() =>
            {
                if (this.IsLive() && status == BoxStatus.CanGet) SetAwardPS("UI_zjm_boxGlow", "UI_PVE_StarGlow01", "UI_Pve_BoxGlow_0" + index);
            });
        }
    }

    protected override void OnWake()
    {
        getBT.AddListener(Get);
        ZUITool.instance?.InitBoxShakeAnim(ShakeName, chest.Rect);
    }

    protected override void OnDestroy() => ZUITool.instance?.RemoveBoxShareAnim(ShakeName);

    /// <summary>Shows just these effects.</summary>
    void SetAwardPS(params ReadOnlySpan<string> names)
    {
        foreach (var (name, effect) in AwardPs) effect.Object.Active = names.Contains(name);
        foreach (var name in names)
            if (!AwardPs.ContainsKey(name) && ZResTool.ShowEffect(name, getBTBG.Object) is { } made) AwardPs[name] = made;
    }

    void Get()
    {
        if (status != BoxStatus.CanGet)
        {
            ZUITool.instance?.OpenToolDialog(boxId, getBT.Object.Rect.GetCenterPos());
            return;
        }
        if (!canClick) return;
        canClick = false;
        ZUserData.instance?.OpenBox(ZUserData.OpenboxMathod.CastlePVE, boxId, prizes =>
        {
            if (ZUITool.instance?.OpenBox(prizes, boxId, chest.Rect) is { } opening) opening.OnClose += () => Opened?.Invoke();
            else Opened?.Invoke();
        }, () => canClick = true, index);
    }
}
