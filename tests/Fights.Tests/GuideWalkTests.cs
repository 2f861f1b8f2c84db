using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Whatever ends a guide, and whenever, the game is as it was before.</summary>
public sealed class GuideWalkTests : WaveTest
{
    /// <summary>Without those that lead over the exploration's map and through its fights: only a server has that map.</summary>
    public static TheoryData<int> Guides => new(Novice.Steps.Where(static guide => !guide.Value().OutlivesFight).Select(static guide => guide.Key));

    /// <summary>Where guides begin that don't at home. Without a server no jump leads there.</summary>
    static readonly Dictionary<SystemType, string> screens = new()
    {
        [SystemType.英雄] = nameof(HeroWidget),
        [SystemType.技能] = nameof(SkillWidget),
        [SystemType.关卡] = nameof(NewPveWidget),
    };

    /// <summary>Guides that gave up.</summary>
    readonly List<string> failures = [];

    public GuideWalkTests() => Log.Written += Note;

    static ZUITool Ui => ZUITool.instance!;

    static bool IsIdle => Novice.JudgeNoviceIsNotRunning();

    [Theory, MemberData(nameof(Guides))]
    public void A_guide_that_is_cut_at_any_wait_leaves_nothing_behind(int guide)
    {
        for (var wait = 1; ; wait++)
        {
            EnterStageOf(guide);
            var pupil = new SceneObject("pupil").Add(new GuidePupil { keysAlone = true, most = wait - 1 });
            pupil.Object.SurviveScenes();
            Novice.StartNovice(guide);
            World.RunFrame(.02);
            double loading = 0;
            Assert.True(HeadlessFight.RunUntil(() => IsIdle || pupil.Met == wait || LoadsForEver(), 300), $"{guide} hangs at {pupil.Met}: {Novice.instance!.Waiting?.Target}");
            var isOver = pupil.Met < wait;
            pupil.Object.DestroyNow();
            if (!IsIdle) Cut(wait);
            Assert.True(failures.Count == 0, $"{guide} at {wait}: {string.Join(", ", failures)}");
            PlayUntil(() => IsIdle || LoadsForEver(), 30);
            if (!IsIdle) Novice.instance!.Close();
            // What is loading must not miss its scene, and a fight begins with a show.
            Play(3);
            PlayUntil(static () => NFFight.current is null or { isStartShowOver: true } or { fightEnd: true } || CastleCoreStartShow.Current is { startOver: true }, 30);
            Assert.Equal($"{guide} at {wait}: ", $"{guide} at {wait}: {string.Join(", ", Leftovers())}");
            Assert.Empty(Errors);
            if (isOver) break;

            // A screen that needs the server's data never comes here. The plays go on from there.
            bool LoadsForEver() => (loading = ZWaitingMask.OPEN_COUNT > 0 ? loading + HeadlessFight.Frame : 0) > 5;
        }
    }

    /// <summary>In turn: the player skips it; the connection is lost; the fight or the screen closes.</summary>
    static void Cut(int wait)
    {
        var novice = Novice.instance!;
        if (wait % 3 == 0)
        {
            novice.Skip();
            World.RunFrame(.02);
            if (World.Find<NoviceC>() is { skipQuestion.ActiveInScene: true, skipBtn: var yes }) yes.Click();
        }
        else if (wait % 3 == 2 && NFFight.current is { } fight) fight.Quit();
        else novice.Close();
        World.RunFrame(.02);
    }

    void EnterStageOf(int guide)
    {
        // With all of them finished, none follows another.
        Player.userInfo!["guide"] = string.Join('|', Novice.Steps.Keys);
        Novice.ClearGuideIdList();
        var trigger = Novice.Triggers.First(row => row.id == guide);
        if (trigger.type == TriggerGuiderType.CastleCore)
        {
            var previous = CastleCoreWidget.instance;
            LoadingConfig.CastleCoreFight(trigger.value[0], [7007, 7010, 7012, 7013, 7109], selfCastleLevel: 1, skillItemDataStr: "99001,2|99002,1");
            PlayUntil(() => CastleCoreWidget.instance is { } hud && hud != previous, 30);
            return;
        }
        if (Novice.Steps[guide]().InFight)
        {
            if (trigger.type == TriggerGuiderType.NewPveMonster) Begin();
            else Start(new() { Prestige = 50 }, type: GamePara.FIGHT_TYPE_SINGLE);
            NFController.current!.canAutoAttack = true;
            foreach (var hero in Fight.allRoles) hero.hp = hero.maxHp = 100_000;
            if (guide == Novice.PIG) PlayUntil(() => NoviceInFight.FindPig() is not null, 60);
            return;
        }
        VLaunch.LoadLevel(LoadingWidget.HomeScene);
        Play(.2);
        PlayUntil(() => LoadingWidget.instance is null && MainWidget.instance is { isStartShowEnd: true }, 30);
        var places = trigger.judgeSystemType;
        if (places.Length == 0 || places.Contains(SystemType.主界面) || !screens.TryGetValue(places[0], out var screen)) return;
        Ui.ShowWidget(screen);
        PlayUntil(() => ZWidgetBase.current is not (null or MainWidget), 10);
    }

    public override void Dispose()
    {
        Log.Written -= Note;
        base.Dispose();
    }

    void Note(string text, string stack, LogKind kind)
    {
        if (text.Contains("gives up")) failures.Add(text);
    }

    /// <summary>What isn't as it is without a guide.</summary>
    static IEnumerable<string> Leftovers()
    {
        if (World.Find<NoviceC>() is not null) yield return "the overlay";
        if (World.Find<NoviceUI>() is not null) yield return "closed eyes";
        if (!CheckChildrenHidden.current!.checking) yield return "no watch over dialogs";
        foreach (var change in CastleCoreWidget.instance is { } hud ? LeftIn(hud) : LeftInFight()) yield return change;
    }

    static IEnumerable<string> LeftIn(CastleCoreWidget hud)
    {
        if (CastleCoreStartShow.Current is { waitNovice: true }) yield return "a show that waits";
        if (CastleCoreController.Current is { PauseRoutine: true, IsOver: false }) yield return "a level that stands still";
        if (!hud.CanActionPanel || hud.ignoreNovicePause || hud.noviceTipRect.Object.Active) yield return "a bound screen";
        if (hud.OnNoviceClickActionEvent is not null || hud.OnNoviceUseSkill is not null) yield return "hooks of the screen";
        if (hud.itemPanelContentTrans.FindAllBelow<CastleCoreItem>().Exists(static card => !card.active || card.maskImageState)) yield return "locked cards";
        if (hud.skillItemPanel.FindAllBelow<CastleCoreSkill>(inactiveToo: true).Sum(static card => card.count) is not (0 or 3)) yield return "spent special cards";
    }

    static IEnumerable<string> LeftInFight()
    {
        if (NFFight.current is not { fightEnd: false } fight || NFController.current is not { } control) yield break;
        if (QelFixedUpdateManager.current!.newGuiderTimeScale != 1) yield return "a stopped clock";
        if (!control.newGuide_canMove || !control.newGuide_canJump || !control.canAutoAttack) yield return "locked controls";
        if (control.OnNewGuideCheckAttack is not null || control.OnNewGuideCheckSkill is not null || control.OnNewGuideCheckAnger is not null) yield return "gates of cards";
        foreach (var hero in fight.allRoles)
        {
            if (hero.lockHP || hero.lockHPValue != -1) yield return "locked health";
            if (hero.GetStatusP<bool>(NFUnit.StatusType.CANTATTACK) || hero.GetStatusP<bool>(NFUnit.StatusType.CANTSKILL)) yield return "a bound hero";
        }
    }
}
