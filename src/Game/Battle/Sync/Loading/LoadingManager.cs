using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The scene "loading": opens the versus screen before a duel, and the plain loading screen before anything else.</summary>
public sealed class LoadingManager : Component
{
    public const string Scene = "loading";

    static readonly string[] withoutVersus =
    [
        FIGHT_TYPE_NOVICE_FIRST, FIGHT_TYPE_CASTLE_CORE, FIGHT_TYPE_BIGMAP_CASTLE, FIGHT_TYPE_BIGMAP_MONSTER,
        FIGHT_TYPE_SIMPLE_PVE, fightTypeCoinChallenge, FIGHT_TYPE_DoubleCooperation_PVE,
    ];

    /// <summary>The plain loading screen.</summary>
    public Template loading = null!;

    protected override void OnStart()
    {
        if (ZUITool.instance is not { } ui) return;
        var isDuel = LoadingWidget.LEVEL_NAME == LoadingConfig.FightScene && !withoutVersus.Contains(ZUserData.instance?.fightType);
        if (isDuel) ui.ClearSCanvas();
        if (isDuel) ui.OpenWidget<MatchLoadingWgt>(showMask: false);
        else ui.OpenWidget(loading.Prototype.Get<LoadingWidget>()!);
        ui.GetSCanvasClidrenComponent<NewUserInfoDialog>()?.Object.Destroy();
    }
}
