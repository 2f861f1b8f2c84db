namespace Keepfall.Game;

/// <summary>A hidden test entry on the main screen: Ctrl+Shift+Alt+D starts a training fight on bare ground, without heroes and HUD.</summary>
public sealed class CastleDuelEntrance : Component
{
    const string DuelMap = "Map_100001_5";

    static bool startFighting;

    public static void StartFight()
    {
        if (startFighting) return;
        startFighting = true;
        ZUserData.instance!.isQuickly = false;
        LoadingConfig.NewGuideResetHT += Prepare;
        LoadingConfig.OpenDialogTask(GamePara.FIGHT_TYPE_SINGLE, static () => { }, null, 0);
    }

    protected override void OnWake() => startFighting = false;

    protected override void OnFrame()
    {
        if (Scenes.Active == LoadingWidget.HomeScene
            && Keys.WentDown(Key.D) && Keys.IsDown(Key.LeftControl) && Keys.IsDown(Key.LeftShift) && Keys.IsDown(Key.LeftAlt))
            StartFight();
    }

    static void Prepare(FightDataStruct data)
    {
        LoadingConfig.NewGuideResetHT = null;
        data.Started = ClearField;
        data.BaseCells = [];
        data.castleL.mode = data.castleR.mode = DuelMap;
        data.castleL.test_com = data.castleR.test_com = FightDataStruct.CastleData.NoParts;
        data.units.AddRange(GamePara.castle_parts.Values.Select(static part => part.GetVal("fightid", "")!));
        // The catch-up flag only skips the entrance show: an earlier fight's events must not be replayed.
        NFFightQuickly.SetSaveDatas(null);
        ZUserData.instance!.isQuickly = true;
    }

    static void ClearField()
    {
        startFighting = false;
        ZUserData.instance!.isQuickly = false;
        foreach (var role in NFFight.current!.allRoles) role.Object.Active = false;
        ZUITool.instance!.OnLoadComplete += HideHud;
    }

    static void HideHud(ZWidgetBase screen)
    {
        if (screen is not GameWidget hud) return;
        ZUITool.instance!.OnLoadComplete -= HideHud;
        // Else the start of the fight would bring it in again.
        hud.fightTopUI.isDelayUIShow = true;
        hud.HiddenUI(.8f);
    }
}
