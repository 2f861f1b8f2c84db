/*
 * Watches the right-hand opponent and checks which skills it casts, in what order and when. Watch
 * starts a fight, with the script chosen by the formation's AI_Type or with a ready setup, and
 * listens to the opponent's OnUseSkill. That handler sorts each use into attacks or casts, which
 * the tests wait on and compare. Some tests also take the script's component from the opponent to
 * hear its events or to change what it may do.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The opponents that a formation's "AI_Type" names.</summary>
public class ScriptedOpponentTests : FightTest
{
    readonly List<(int Skill, float Time)> casts = [];
    int attacks;

    [Fact]
    public void Every_trainer_plays_from_its_level_record()
    {
        // One level is enough for each distinct value of otherroleai, and levels without one are
        // left out.
        var levels = GamePara.tutorialHashtableConfig.Where(level => level.Value.GetVal("otherroleai", 0) != 0)
            .DistinctBy(level => level.Value["otherroleai"]).ToList();
        Assert.NotEmpty(levels);
        // Their opening scenes have moves of their own.
        GamePara.challenge_novice.Clear();
        foreach (var (key, _) in levels)
        {
            var ids = ZMethodTool.Split(key, '_', 0);
            var setup = LoadingConfig.NoviceTrainingSessionData(ids[0], ids[1]);
            // The tutorial loads its first fight itself.
            Watch(setup, load: setup.type == GamePara.FIGHT_TYPE_NOVICE_FIRST);
            PlayUntil(() => attacks > 2, seconds: 20);
            // Only trainers of type -1 are held to a list of taught skills. For the rest it is
            // enough that they attack.
            if (Right.formation.AI_Type != -1) continue;
            // The first entry of the list is skipped and does not count as taught. The wait below
            // asks for one cast more than there are taught skills: with three, the fourth cast
            // must be the first skill again.
            var taught = ZMethodTool.Split(Right.formation.original_skills, ',', 0)[1..];
            PlayUntil(() => casts.Count > taught.Length, seconds: 40);
            Assert.Equal([.. taught, taught[0]], casts.Select(cast => cast.Skill));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_second_fight_casts_one_skill_at_long_intervals()
    {
        Watch(16, "20010,20012,20032");
        PlayUntil(() => casts.Count == 2, seconds: 40);
        Assert.All(casts, cast => Assert.Equal(20012, cast.Skill));
        Assert.InRange(casts[1].Time - casts[0].Time, 13, 14);
    }

    [Fact]
    public void The_volley_lesson_casts_once_and_after_its_fission_in_pairs()
    {
        Watch(12, "20010,20012,20050", "0,20011");
        var announced = 0;
        Right.Get<ThirdBattleAIFor10090>()!.OnComboUse += () => announced++;
        PlayUntil(() => casts.Count == 5, seconds: 60);
        // One cast alone, then two pairs of 20010 and 20011. The event fires once for each pair,
        // hence two announcements.
        Assert.Equal([20010, 20010, 20011, 20010, 20011], casts.Select(cast => cast.Skill));
        Assert.Equal(2, announced);
    }

    [Fact]
    public void The_charge_lesson_announces_only_its_first_charge()
    {
        Watch(11, "20010,80021,20012", "0,60024");
        var full = Right.GetSkillInfo(60024, 0)!.maxStorageTime;
        var (announced, charges) = (0, new List<float>());
        Right.Get<ThirdBattleAIFor20150>()!.OnSecond60024Use += () => announced++;
        // Keeps the storage of 60024 alone and ignores other skills. Both charges must reach the
        // full maxStorageTime, though only the first is announced.
        Right.OnUseSkill += use => charges.AddRange(use.skillId == 60024 ? [use.storage] : []);
        PlayUntil(() => charges.Count == 2, seconds: 40);
        Assert.Equal([full, full], charges);
        Assert.Equal(1, announced);
    }

    [Fact]
    public void The_dodge_lesson_casts_only_once_it_is_allowed_to()
    {
        Watch(10, "20010,20012,20032");
        Play(20);
        // The attacks show that the opponent is awake, so the missing casts are due to the ban,
        // which is lifted next.
        Assert.True(attacks > 0 && casts.Count == 0);
        Right.Get<ThirdBattleAIFor60012>()!.RemoveBanSkill();
        PlayUntil(() => casts.Count > 0);
    }

    [Fact]
    public void The_first_opponent_stops_casting_when_it_is_badly_hurt()
    {
        Watch(0, "20010,80021,20012");
        Play(5);
        // With type 0 it does nothing by itself. Adding the component below is what sets it going.
        Assert.Equal(0, attacks);
        Right.Object.Add<FirstBattleAI>();
        PlayUntil(() => casts.DistinctBy(cast => cast.Skill).Count() == 2, seconds: 40);
        Right.hp = .25f * Right.maxHp;
        Play(1);
        // Cleared a second after the wound, so a cast already under way does not count.
        casts.Clear();
        attacks = 0;
        Play(15);
        Assert.True(attacks > 0 && casts.Count == 0);
    }

    [Fact]
    public void The_ball_game_has_a_player_of_its_own()
    {
        Watch(0, "20010,20012,60035", "0,20032");
        // Changed only after the fight has been loaded, and before StartAI is called again with
        // the same formation.
        Player.fightData!.type = GamePara.FIGHT_TYPE_DEADBALL;
        Right.Get<NFActionMount_DefaultRoleAI>()!.StartAI(Right.formation);
        Right.AddPConver(NFUnit.StatusType.CANFLY, true);
        var height = Right.Transform.Position.Y;
        PlayUntil(() => attacks > 0 && MathF.Abs(Right.Transform.Position.Y - height) > 1, seconds: 30);
        PlayUntil(() => casts.Exists(cast => cast.Skill == 20032), seconds: 90);
        // Skill 60035 was on the panel at the start, so the script must have taken it out of these
        // three places.
        Assert.DoesNotContain(Right.skillInfos[1..4], skill => skill.id == 60035);
    }

    void Watch(int aiType, string panel, string deck = "0")
    {
        var setup = Duelist.Setup(new(), new(Deck: deck));
        setup.formations[Duelist.RightUserId].AI_Type = aiType;
        setup.formations[Duelist.RightUserId].originalskills = panel;
        Watch(setup);
    }

    void Watch(FightDataStruct setup, bool load = false)
    {
        if (load)
        {
            Assert.True(LoadingConfig.StartFight(setup));
            VLaunch.LoadLevel(setup.scenename!);
            HeadlessFight.Join();
        }
        else HeadlessFight.Start(setup, show: false);
        NFController.current!.canAutoAttack = false;
        // Lets the left hero stand there through the long waits without being beaten.
        Left.ScaleHealth(100);
        // A test may watch several fights in a row, so the counts start afresh for each. The
        // handler is added to the new opponent every time.
        casts.Clear();
        attacks = 0;
        Right.OnUseSkill += use =>
        {
            if (use.skillId == Right.attackSkillId) attacks++;
            else casts.Add((use.skillId, QelFixedUpdateManager.time));
        };
        Play(.2);
    }
}
