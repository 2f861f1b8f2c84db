/*
 * Opens lobby dialogs from button methods and fills the widgets that already stand on the page.
 * OnStart enters the sample player first and then loads the chest tiles, the unlock tip and the
 * castle panel. Some dialogs take their data as arguments to Load or Open; others are prepared
 * through shared state just before they are opened.
 */
namespace Keepfall.Game;

/// <summary>Fills the studio's page of the lobby's dialogs and widgets.</summary>
public sealed class LobbySamples : Component
{
    public MWBoxItem[] tiles = [];
    public MWUnlockTip unlockTip = null!;
    public TSCasltLvUpPanelBigMapCastleInfo castles = null!;

    static ZUITool Ui => ZUITool.instance!;

    public void SideMenu() => Ui.Open<OtherSetting>();

    public void PictureNotices()
    {
        // Set before Load, which takes no arguments. The two entries cover a notice with a sprite
        // and one with no sprite but a text.
        GameNoticeListDialog.GAME_NOTICE_INFO = [new("", Assets.Load<Sprite>("_uitexture", "logo", "logo"), ""), new("", null, "图片下载失败")];
        Ui.Open<GameNoticeListDialog>()?.Load();
    }

    public void TextNotice() => Ui.Open<GameNotice>()?.Open(new() { ["content"] = "今晚十点更新，请提前结束战斗。" });

    public void Unlock() => ZUITool.OpenDialog<FunctionToUnlock>()?.Load(SystemType.合成, isMainWidget: true);

    public void Speech() => Ui.Open<SpeakBar>()?.Load(
    [
        new(100001, 0, 100005, "[player]", "城墙砌好了，敌人到哪儿了？", 2, true),
        new(100001, 0, 100005, "青叶", "已经过河了，[player]！", 1, true),
    ]);

    public void Refusal()
    {
        var notice = Ui.Open<RefuseNotice>()!;
        notice.Load(new() { ["name"] = "云朵将军" });
        notice.Object.Destroy(2);
    }

    public void FirstCharge(int state)
    {
        // Load receives no state, so it is written to the player's record first. The value stays
        // there after the dialog closes.
        ZUserData.instance!.GetUser()["first_pay"] = state;
        Ui.Open<FirstChargePanel>()?.Load();
    }

    protected override void OnStart()
    {
        const int Keys = 2;
        SamplePlayer.Enter();
        // Zip stops at the shorter side: a fourth tile would stay unfilled until a fourth box id
        // is added.
        foreach (var (tile, box) in tiles.Zip([11, 21, 31])) tile.Launch(new() { ["boxid"] = box }, Keys, anim: true);
        unlockTip.Launch(300);
        castles.Load(MainSystemType.Coin);
    }
}
