using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The buildings of the home screen, with the animations of their unlocks and level-ups.</summary>
public sealed partial class MWTargetSystemContrller : Component
{
    const string ShowMask = "MWTargetSystemContrller.Show";

    public ExpeditionGate? gate;

    List<MWTargetSystemClickAreaAndInfo> clickAreaAndInfos = [];
    List<TargetSystemBuildImage> targetSystemBuildImages = [];

    /// <summary>Shows the buildings, once their records are there.</summary>
    public void Load()
    {
        clickAreaAndInfos = Object.FindAllBelow<MWTargetSystemClickAreaAndInfo>(inactiveToo: true);
        targetSystemBuildImages = Object.FindAllBelow<TargetSystemBuildImage>(inactiveToo: true);
        // An unlock animation that the player didn't wait for isn't repeated.
        STATUS_CHANGE_TYPE.Clear();
        Show();
        if (ZUserData.instance is { targetSystemDatas: null } player) player.FlushTargetSystemDatas(() => this.Live()?.Show());
    }

    public void LoadBuildInfo()
    {
        clickAreaAndInfos.ForEach(static area => area.Load());
        gate?.Load();
    }

    /// <summary>Called when the player's points or material may have changed.</summary>
    public void UpdateRedTip() => clickAreaAndInfos.ForEach(static area => area.UpdateInfo());

    public void OpenTargetBuildPanleByType(MainSystemType type, bool getHoldAward) =>
        clickAreaAndInfos.Find(area => area.currentType == type)?.ClickInfo(getHoldAward);

    /// <summary>The server has raised a building: fetches what changed, and shows it.</summary>
    /// <param name="before">The row of its level before.</param>
    /// <param name="prizes">What it had produced until then.</param>
    public void LevelUpEvent(MainSystemType type, Hashtable before, List<Hashtable> prizes) => StartRoutine(LevelUpTask(type, before, prizes));

    protected override void OnDestroy() => ZUITool.instance?.CloseWaitingMask(ShowMask);

    void Show()
    {
        LoadBuildInfo();
        targetSystemBuildImages.ForEach(static image => image.Load());
    }

    TargetSystemBuildImage ImageOf(MainSystemType type) => targetSystemBuildImages.First(image => image.currentType == type);

    IEnumerator LevelUpTask(MainSystemType type, Hashtable before, List<Hashtable> prizes)
    {
        var isUnlock = before.GetVal("level", 0) == 0;
        if (isUnlock) STATUS_CHANGE_TYPE.Add(type);
        Ui.OpenWaitingMask(hiddenCycle: true, ShowMask);
        yield return ZUserData.instance!.FlushTargetSystemDatas();
        yield return ZUserData.instance.FlushUserInfo();
        yield return isUnlock ? ShowUnlockAnimTask() : ShowUpAnimTask(type);
        // The yield tips would cover the result.
        while (!isUnlock && PrizeTipManager.current is not null) yield return null;
        Ui.CloseWaitingMask(ShowMask);
        if (isUnlock) Ui.OpenShowAwardWidget(prizes);
        if (isUnlock || Ui.Open<BuildLvUpPanel>() is not { } result) yield break;
        result.Load(before, type, prizes);
        result.OnCloseEvent += static tables => ZUITool.instance?.OpenShowAwardWidget(tables);
    }

    IEnumerator ShowUnlockAnimTask()
    {
        var hadDoor = BuildUnlockStatus(MainSystemType.Door);
        while (STATUS_CHANGE_TYPE is [var type, ..])
        {
            STATUS_CHANGE_TYPE.RemoveAt(0);
            ZSoundTool.PlaySound(ZSoundTool.S_Effect_Castle_Show);
            ImageOf(type).Load();
            Celebrate(type);
            yield return new WaitSeconds(.5f);
        }
        if (hadDoor || !BuildUnlockStatus(MainSystemType.Door)) yield break;
        ImageOf(MainSystemType.Door).Load();
        gate?.Load();
        yield return new WaitSeconds(.5f);
    }

    IEnumerator ShowUpAnimTask(MainSystemType type)
    {
        Celebrate(type);
        yield return new WaitSeconds(.3f);
        ImageOf(type).LoadUpGrade();
        yield return new WaitSeconds(.5f);
        if (type != MainSystemType.Door && ImageOf(MainSystemType.Door).IsOutdated) yield return ShowUpAnimTask(MainSystemType.Door);
    }

    void Celebrate(MainSystemType type)
    {
        ImageOf(type).PlayEffect();
        LoadBuildInfo();
        Ui.YelideTipTask(type);
    }
}
