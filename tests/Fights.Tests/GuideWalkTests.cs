using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Whatever ends a guide, and whenever, the game is as it was before.</summary>
public sealed class GuideWalkTests : WaveTest
{
    /// <summary>
    /// Without those that lead over the exploration's map and through its fights: only a server has that map, so the play guide-cuts walks them.
    /// </summary>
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
        // Has no upper bound, since the number of waits is not known beforehand. A guide with
        // three waits is cut at 1, 2 and 3; in round 4 Met stays at 3, below wait, so isOver ends
        // the loop.
        for (var wait = 1; ; wait++)
        {
            EnterStageOf(guide);
            var pupil = new SceneObject("pupil").Add(new GuidePupil { keysAlone = true });
            // Stops obeying as soon as the chosen wait is met, which keeps the guide standing
            // there for the cut.
            pupil.obeys = _ => pupil.Met < wait;
            // A guide may change the scene, and the pupil would otherwise vanish with the old one.
            pupil.Object.SurviveScenes();
            Novice.StartNovice(guide);
            // One frame for the guide to begin. Without it IsIdle could still be true from before,
            // and the round would pass for a finished guide.
            World.RunFrame(.02);
            // Seconds for which the waiting mask has been open without a break. LoadsForEver adds
            // one frame per call, goes back to 0 once the mask is closed, and is true above 5.
            double loading = 0;
            Assert.True(HeadlessFight.RunUntil(() => IsIdle || pupil.Met == wait || LoadsForEver(), 300),
                $"{guide} hangs at {pupil.Met}: {Novice.instance!.Waiting?.Target}");
            // Also true when the guide got stuck on loading, so such a guide is cut once and not
            // tried at later waits. Read before the pupil is destroyed.
            var isOver = pupil.Met < wait;
            pupil.Object.DestroyNow();
            if (!IsIdle) Cut(wait);
            Assert.True(failures.Count == 0, $"{guide} at {wait}: {string.Join(", ", failures)}");
            PlayUntil(() => IsIdle || LoadsForEver(), 30);
            // A guide still waiting for data that cannot come is closed by hand, or it would count
            // as left behind.
            if (!IsIdle) Novice.instance!.Close();
            // What is loading must not miss its scene, and a fight begins with a show.
            Play(3);
            // Looks for remains only when no fight is in its opening, because what the opening
            // itself switches would be taken for something the guide left.
            PlayUntil(static () => NFFight.current is null or { isStartShowOver: true } or { fightEnd: true }
                || CastleCoreStartShow.Current is { startOver: true }, 30);
            // The prefix stands on both sides, so that a failure shows the guide and the wait
            // beside the remains.
            Assert.Equal($"{guide} at {wait}: ", $"{guide} at {wait}: {string.Join(", ", GuideRemains.Find().Concat(SpentCards()))}");
            Assert.Empty(Errors);
            if (isOver) break;

            // A screen that needs the server's data never comes here. The plays go on from there.
            bool LoadsForEver() => (loading = ZWaitingMask.OPEN_COUNT > 0 ? loading + HeadlessFight.Frame : 0) > 5;
        }
    }

    [Fact]
    public void Who_jumps_in_the_first_fight_is_not_hurt()
    {
        EnterStageOf(Novice.FirstBattle);
        new SceneObject("pupil").Add<GuidePupil>().Object.SurviveScenes();
        Novice.StartNovice(Novice.FirstBattle);
        // The pupil obeys everything up to the first wait that points at a card, and so makes the
        // jumps asked for before it.
        PlayUntil(static () => Novice.instance!.Waiting?.Target?.Object.Get<SkillItem>() is not null, 60);
        Assert.Equal(GameWidget.Hero!.maxHp, GameWidget.Hero.hp);
    }

    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void The_rival_of_the_first_fight_shoots_and_his_rock_alone_fills_her_with_anger_wherever_she_is(Key pressed)
    {
        EnterStageOf(Novice.FirstBattle);
        // Obeys all waits but the one for the unique skill, so the fight stands still there and
        // the last wound can be read.
        new SceneObject("pupil").Add(new GuidePupil { obeys = static wait => wait.Target?.Object.Get<SkillUnique>() is null }).Object.SurviveScenes();
        Novice.StartNovice(Novice.FirstBattle);
        PlayUntil(static () => Novice.instance!.Waiting?.Target?.Object.Get<SkillItem>() is not null, 60);
        List<(string? By, bool OnGround)> wounds = [];
        var hero = GameWidget.Hero!;
        // Whether she is on the ground is noted at the moment of the hit; afterwards it could have
        // changed.
        hero.OnHarm += harm => wounds.Add((harm.from?.templateId, hero.trans!.IsGround()));
        PlayUntil(
            () =>
            {
                // Toggles the key every 20 frames, so it is held for 20 and released for 20.
                // Key.None leaves her where she is.
                if (pressed != Key.None && Time.Frame % 20 == 0) Keys.Report(pressed, down: !Keys.IsDown(pressed));
                return Novice.instance!.Waiting?.Target?.Object.Get<SkillUnique>() is not null;
            },
            180);
        if (pressed != Key.S) Assert.Contains(wounds, static wound => wound.By == "JS_10208");
        // Only the last wound matters: it must be the rock's and find her on the ground, as it is
        // the one after which the unique skill is asked for.
        Assert.Equal(("JS_80013", true), wounds[^1]);
    }

    /// <summary>In turn: the player skips it; the connection is lost; the fight or the screen closes.</summary>
    static void Cut(int wait)
    {
        var novice = Novice.instance!;
        // Wait 1 closes the guide, wait 2 quits the fight, or closes the guide where there is
        // none, wait 3 skips, and wait 4 begins again.
        if (wait % 3 == 0)
        {
            novice.Skip();
            World.RunFrame(.02);
            // Skipping may first ask the player, and the question needs a frame to appear. Where
            // none is shown, nothing is left to confirm.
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
            // The HUD of the round before may still be there, so the new one is recognised by
            // being a different object.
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
            // Enough health that nobody dies while the guide waits, which would end the fight
            // before the cut.
            foreach (var hero in Fight.allRoles) hero.hp = hero.maxHp = 100_000;
            // The remaining steps are for this guide alone: it needs a pig on the field and cards
            // that cannot be used.
            if (guide != Novice.PIG) return;
            PlayUntil(() => NoviceInFight.FindPig() is not null, 60);
            // The player has just used all his cards.
            foreach (var card in NFController.current.role!.skillInfos) card.nowCdTime = QelFixedUpdateManager.time + 60;
            Play(.1);
            return;
        }
        VLaunch.LoadLevel(LoadingWidget.HomeScene);
        Play(.2);
        PlayUntil(() => LoadingWidget.instance is null && MainWidget.instance is { isStartShowEnd: true }, 30);
        var places = trigger.judgeSystemType;
        // Stays at home if the guide can begin there, or if its first place has no screen listed.
        // With several places only the first is looked up.
        if (places.Length == 0 || places.Contains(SystemType.主界面) || !screens.TryGetValue(places[0], out var screen)) return;
        Ui.ShowWidget(screen);
        PlayUntil(() => ZWidgetBase.current is not (null or MainWidget), 10);
    }

    public override void Dispose()
    {
        // The log outlives the test, so a handler left on it would go on filling the list of a
        // finished one.
        Log.Written -= Note;
        base.Dispose();
    }

    void Note(string text, string stack, LogKind kind)
    {
        // Goes by the text and ignores the kind, so the wording of that log message must keep
        // "gives up".
        if (text.Contains("gives up")) failures.Add(text);
    }

    /// <summary>A lesson lends the special card that it has the player use.</summary>
    static IEnumerable<string> SpentCards() =>
        CastleCoreWidget.instance?.skillItemPanel.FindAllBelow<CastleCoreSkill>(inactiveToo: true).Sum(static card => card.count) is null or 0 or 3
            ? []
            : ["spent special cards"];
}
