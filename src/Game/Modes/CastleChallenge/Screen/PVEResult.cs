using System.Collections;

namespace Keepfall.Game;

/// <summary>How a castle challenge went: stars and prizes, or the score of an endless level. It leads back to the map.</summary>
public sealed partial class PVEResult : ZWidget<PVEResult>
{
    const float FadeTime = .5f, WordTime = .8f, StarGap = .1f, PrizeGap = .1f;

    /// <summary>Where two of the monsters stand after a defeat.</summary>
    static readonly float[] victorPlaces = [-420, 420];

    readonly List<(PVEResultStar Star, PVEResultTarget? Target)> lit = [];
    readonly List<AwardTemp> listAwards = [];
    readonly List<Prize> prizes = [];

    public CanvasGroup canvasGroup = null!;
    public Label tmp_LevelName = null!;
    public Button btnClose = null!;

    /// <summary>The words of victory, defeat and an endless run, each with what belongs to it.</summary>
    public SceneObject[] imgWin = [], imgLose = [], imgResult = [];

    /// <summary>What the stars asked for, and the stars themselves.</summary>
    public SceneObject transTargets = null!, normalLevelTrans = null!;

    public PVEResultStar[] stars = [];
    public PVEResultTarget targetTemp = null!;
    public SceneObject transPrizes = null!, prizeParent = null!;
    public Template awardTemp = null!;
    public Skeleton hero = null!;

    /// <summary>What a defeat shows: advice for the next try, and the ground on which the monsters stand.</summary>
    public Label advice = null!;
    public SceneObject victors = null!;

    static ZUserData Player => ZUserData.instance!;

    /// <param name="result">The server's answer, with what the mode has added.</param>
    public void Load(Hashtable result, List<LevelCondition> conditions, bool isWin, int levelId)
    {
        if (!GamePara.castlecore_conf.TryGetValue(levelId, out var level))
        {
            Log.Error("不存在指定的关卡:" + levelId);
            return;
        }
        var isEndless = result.GetVal("levelType", 0) == CastleCoreController.Endless;
        tmp_LevelName.Text = LevelText(level.GetVal("levelname", ""));
        foreach (var part in imgWin) part.Active = isWin && !isEndless;
        foreach (var part in imgLose) part.Active = !isWin && !isEndless;
        foreach (var part in imgResult) part.Active = isEndless;
        normalLevelTrans.Active = !isEndless;
        FightResult.Pose(hero, NFController.current?.role, isWin, lost: !isWin);
        hero.Object.Parent!.Active = isWin;

        if (isWin && !isEndless) CastleChallageSelectLevelWidget.ReturnWon(levelId);
        else CastleChallageSelectLevelWidget.ReturnTo(levelId);
        canvasGroup.Alpha = 0;
        btnClose.Interactable = false;
        if (!isWin && !isEndless) ShowVictors(level);
        if (!isEndless) LoadStars(conditions, isWin, result.GetVal("totalScore", 0));
        LoadPrizes(result.GetVal<Hashtable>("prize"));
        StartRoutine(Reveal(isEndless ? EndlessTask(result) : NormalTask(isWin)));
    }

    /// <summary>Numbers have two digits.</summary>
    public static string LevelText(string name) => name is [>= '0' and <= '9'] ? "关卡 0" + name : LevelInfo.TitleOf(name);

    protected override void OnWake()
    {
        base.OnWake();
        btnClose.AddListener(static () => CastleCoreWidget.GoToMap());
    }

    void ShowVictors(Hashtable level)
    {
        advice.Text = level.GetVal("enemystr", "").Replace('|', '\n');
        // The most dangerous is the last.
        var monsters = level.GetVal("enemyInfo", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.Split(',')[0]);
        foreach (var (id, x) in monsters.Reverse().Zip(victorPlaces))
            EnemyPreview.Draw(id, victors)?.Transform.LocalPosition = new(x, 0, 0);
    }

    /// <summary>Those that were met come first. A defeat tells none.</summary>
    void LoadStars(List<LevelCondition> conditions, bool isWin, int count)
    {
        var told = new HashSet<string>();
        foreach (var (i, (star, goal)) in stars.Zip(conditions.OrderByDescending(static goal => goal.complate)).Index())
        {
            PVEResultTarget? row = null;
            if (isWin && goal.GetDescription() is { } text && told.Add(text))
            {
                row = targetTemp.CopyShown(transTargets);
                row.Load(text, goal.complate);
            }
            if (i < count) lit.Add((star, row));
        }
        foreach (var star in stars) star.AnimaInit();
    }

    void LoadPrizes(Hashtable? table)
    {
        transPrizes.Active = false;
        if (table is not { Count: > 0 } || ZUITool.instance is not { } ui) return;
        foreach (var prize in ui.GetAllPrize(table))
        {
            var tile = awardTemp.Create(prizeParent).Get<AwardTemp>()!;
            tile.Load(prize);
            tile.Object.Active = false;
            listAwards.Add(tile);
            prizes.Add(prize);
        }
    }

    /// <summary>The way back opens once all has been shown and the player's data is up to date.</summary>
    IEnumerator Reveal(IEnumerator show)
    {
        // The stars before this fight are in the map's settings by now.
        QelRequest[] requests = [Player.GetCastleChallageNetData(), Player.FlushUserInfo()];
        canvasGroup.Tween(Prop.GroupAlpha, 1, FadeTime);
        yield return new WaitSeconds(FadeTime);
        CastleCoreController.Current?.PauseRoutine = true;
        yield return StartRoutine(show);
        foreach (var request in requests) yield return request;
        btnClose.Interactable = true;
    }

    IEnumerator NormalTask(bool isWin)
    {
        ZSoundTool.PlaySound(isWin ? "Match_win" : "Match_lose");
        if (isWin)
        {
            var flash = ZResTool.ShowEffect("UI_PVE_Victory01", imgWin[0]);
            yield return new WaitSeconds(WordTime);
            flash.Live()?.Object.Destroy();
            ZResTool.ShowEffect("UI_PVE_Victory02", imgWin[0]);
        }
        foreach (var (star, target) in lit)
        {
            yield return StartRoutine(star.Animation());
            target?.Animation();
            yield return new WaitSeconds(StarGap);
        }
        if (listAwards.Count == 0) yield break;
        transPrizes.Active = true;
        foreach (var tile in listAwards)
        {
            tile.Object.Active = true;
            ZResTool.ShowEffect("UI_PVE_Reward01", tile.Object);
            yield return new WaitSeconds(PrizeGap);
            ZResTool.ShowEffect("UI_PVE_Reward02", tile.Object);
        }
        CastleChallageSelectLevelWidget.SETTING_AWARD_SHOW = prizes;
    }
}
