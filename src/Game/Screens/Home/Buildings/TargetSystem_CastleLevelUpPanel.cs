using System.Collections;

namespace Keepfall.Game;

/// <summary>A building with what it gives now and at its next level, and the button that raises it.</summary>
public sealed class TargetSystem_CastleLevelUpPanel : OnceDialog
{
    const float BuildTime = 1.5f;

    public Label castleLevelText = null!, castleNameText = null!;
    public SceneObject castleIcon = null!;
    public TSCastleLvUpPanelLvUpBt lvUpBt = null!;
    public TSCastleLvUpPanelPropertyAddItem[] propertyItems = [];
    public TSCastleLvUpShowCurrentPrizeInfo[] showCurrentPrizeInfo = [];

    /// <summary>What comes on top, from the expedition.</summary>
    public TSCasltLvUpPanelBigMapCastleInfo castles = null!;

    MainSystemType currentType;
    bool canClick = true;

    /// <summary>Raised at the end of the building work with the server's prize tables.</summary>
    public event QelEvent<List<Hashtable>>? LevelUpEvent;

    /// <param name="row">The row of the building's present level.</param>
    public void Load(Hashtable row, MainSystemType type)
    {
        currentType = type;
        var level = row.GetVal("level", 0);
        var item = GamePara.GetPrizeIdByTargetSystemType(type);
        var next = MWTargetSystemContrller.GetBuildInfoByLevel(level + 1, type);
        // Until it is built it produces nothing, whatever its row says.
        var now = level > 0 ? row : null;
        foreach (var property in propertyItems) property.Load(item, now, next);
        foreach (var info in showCurrentPrizeInfo) info.Load(item, now);
        castles.Object.Active = MWTargetSystemContrller.BuildUnlockStatus(MainSystemType.Door);
        if (castles.Object.Active) castles.Load(type);
        castleLevelText.Text = "Lv." + level;
        castleNameText.Text = row.GetVal("name", "");
        MWTargetSystemContrller.CreateView(type, MWTargetSystemContrller.GetBuildSpriteStringName(type), castleIcon).StandOnParent(370);
        lvUpBt.Load(level, row, type);
        lvUpBt.SuccessFunc += LvUp;
        FadeIn();
    }

    public override void Close()
    {
        if (canClick) base.Close();
    }

    void LvUp()
    {
        if (!canClick) return;
        canClick = false;
        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        ZUserData.instance!.TargetSystemLvUp((int)currentType, prizes =>
        {
            canClick = true;
            this.Live()?.Close();
            // The home screen reloads the buildings after the work. If it was closed meanwhile, nobody else would.
            if (MainWidget.instance is null) ZUserData.instance.FlushTargetSystemDatas();
            ZUITool.instance!.OpenBuildingMask(BuildTime);
            Tween.Wait(BuildTime).WhenDone(() => LevelUpEvent?.Invoke(prizes));
        }, () => canClick = true);
    }
}
