/*
 * Checks how the computer on the right answers particular cards, units and states, one behaviour
 * at a time. Meet starts a prepared fight; Switch then turns on single AI parts on the right hero,
 * while New1v1AI.TakeOver is used where the player as a whole is to act. The left hero is driven
 * by hand through CastFreely. Lists from Aims and Casts fill up while the fight runs, so they must
 * be requested before the action they are to record. Most tests then play until the expected cast
 * appears or the time runs out.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>What the computer, on the right, does about skills and units that it knows by id.</summary>
public partial class ComputerPlayerTests
{
    const int Shield = 60035, Volley = 20010, Shuttle = 80032;

    /// <summary>Steps up to a roof, so that there is a height to flee to.</summary>
    static string Stairs => Castle("7000@0,2 7000@0,3 7000@0,4 7000@0,5 7000@0,6 7000@0,7 7000@1,2 7000@1,3 7000@1,4 7000@1,5 7000@2,2 7000@2,3");

    [Theory]
    [InlineData(30053)]
    [InlineData(30067)]
    [InlineData(10096)]
    [InlineData(50011)]
    public void A_feared_servant_that_comes_near_draws_its_skills(int card)
    {
        // The feared card goes to the left hero, while the right one holds a single card to answer
        // with.
        Meet(new(Deck: $"0,{card}"), Holding(Shuttle));
        // No attack of its own accord ever falls due.
        Right.AILevelOfDifficulty!.Rate = 1000;
        // The parts start while Rate is 1000, so the first ordinary attack is put off beyond the
        // test. Rate goes back to 1 right after, since the reaction itself should come at normal
        // speed.
        var (response, target) = (SwitchOnSkills(), Right.Get<AITarget>()!);
        Right.AILevelOfDifficulty.Rate = 1;
        response.isOnlyDodge = true;
        var aims = Aims(Right);
        CastFreely(card, new(-3, 1));
        PlayUntil(target.IsDangerousServantsPassOriginal, seconds: 15);
        // The clock for the reaction starts only when the servant counts as dangerous, however
        // long it took to come near.
        PlayUntil(() => aims.Count > 0, seconds: 2);
        // Being provoked is not enough: the first aim must lie within 1 unit of a servant that
        // came from this card.
        Assert.Contains(Left.team!.servants, servant => AISkillTool.SkillOf(servant) == card && Vector2.Distance(Heart(servant), aims[0].At) < 1);
    }

    [Theory]
    [InlineData("YP_00511", true)]
    [InlineData("YP_00518", true)]
    [InlineData("YP_00162", false)]
    public void It_spends_skills_at_once_on_a_pig_that_carries_a_gift(string id, bool isHunted)
    {
        Meet(new(), Holding(Shuttle));
        // At the lowest level ordinary attacks are slow to come, so a cast within two seconds
        // points to the pig.
        Right.AILevelOfDifficulty = new(AILevelOfDifficulty.MinLevel);
        var pig = NFServantManager.current!.GetUnit2(id, pos: new(0, 5, 0))!;
        pig.Init(GamePara.nfservant[id]);
        // The pig belongs to the middle team and to neither player.
        pig.MyStart(Fight.mainClientId, NFUnit.GetID(), Fight.teamM, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        var aims = Aims(Right);
        Switch<AttackPig>();
        SwitchOnSkills();
        // RunUntil reports whether a cast came within two seconds; for the pig without a gift it
        // has to run out of time.
        Assert.Equal(isHunted, HeadlessFight.RunUntil(() => aims.Count > 0, 2));
        // Holds trivially when nothing was cast, so it matters for the hunted pigs.
        Assert.All(aims, aim => Assert.InRange(Vector2.Distance(Heart(pig), aim.At), 0, 1));
    }

    [Fact]
    public void It_aims_straight_at_a_sheep_without_hesitating()
    {
        Meet(new(Castle: FullCastle), Holding(Shuttle));
        Right.AILevelOfDifficulty = new(AILevelOfDifficulty.MinLevel);
        Switch<LockTargetWhenSheep>();
        var (target, aims) = (Switch<AITarget>(), Aims(Right));
        // The full weight on the castle turns the aim away from the hero, as the next check
        // confirms. Otherwise the later aim at his heart would prove nothing.
        target.CalculateAttackCastleRate(new(new() { ["atkcastleweight"] = 1 }));
        Assert.NotEqual(Heart(Left), target.GetUseSkillPosByAnger(isCommonAttack: false));
        Left.AddPConver(CHANGESHEEP, true);
        PlayUntil(() => Right.AILevelOfDifficulty!.openZeroDelay, seconds: 1);
        SwitchOnSkills();
        PlayUntil(() => aims.Count > 0, seconds: 1);
        // Compared exactly, as even at the lowest level no scatter may be added to this aim.
        Assert.Equal(Heart(Left), aims[0].At);
        Left.RemovePConver(CHANGESHEEP, true);
        // The quick reaction has to end with the state that caused it.
        PlayUntil(() => !Right.AILevelOfDifficulty!.openZeroDelay, seconds: 1);
    }

    [Fact]
    public void It_aims_at_castle_weapons_only_while_the_castle_has_walls()
    {
        // 7007 is the weapon and 7000 the wall: with both there is a target in the castle, with
        // the weapon alone there is none, although the castle has the full weight.
        Assert.NotNull(TargetIn("7007@5,0 7000@7,0"));
        Assert.Null(TargetIn("7007@5,0"));

        static NFUnit? TargetIn(string parts)
        {
            Meet(new(Castle: Castle(parts)), new());
            Switch<AITarget>().CalculateAttackCastleRate(new(new() { ["atkcastleweight"] = 1 }));
            return Right.Get<AITarget>()!.TargetCastleComponent;
        }
    }

    [Fact]
    public void A_wounded_hero_quickens_and_then_swaps_cooling_cards_for_fresh_ones()
    {
        Meet(new(), new(Deck: $"0,{Shuttle}") { Buttons = $"{Volley},20012,20022" });
        Switch<IncreaseReactionWhenLowHp>();
        Switch<CrazyUseSkillWhenLowHp>();
        var casts = Casts(Right);
        Right.hp = Right.maxHp / 2;
        Play(2);
        // At half health only the pace changes, with Rate at .8; no card may be cast yet.
        Assert.Equal((.8f, 0), (Right.AILevelOfDifficulty!.Rate, casts.Count));
        Right.hp = Right.maxHp / 4;
        // Swapping in the card from the deck costs energy, so the store is filled first. The four
        // different casts are then the three buttons and the Shuttle, which starts in the deck.
        Right.fissionEnergy = GamePara.fissionEnergy;
        PlayUntil(() => casts.Distinct().Count() == 4, seconds: 15);
        Assert.Equal(.5f, Right.AILevelOfDifficulty.Rate);
    }

    [Fact]
    public void Under_the_copier_it_casts_its_whole_panel()
    {
        Meet(new(), new(Deck: $"{SkillTypeCollection.Copier}") { Buttons = $"{Volley},20012,20022" });
        Switch<SkillMirror>();
        var casts = Casts(Right);
        Play(2);
        // The part must wait for a first cast; only then may the others follow.
        Assert.Empty(casts);
        Right.Attack(Heart(Left), Right.skillInfos[0]);
        // Four is the three buttons and the card in the deck.
        PlayUntil(() => casts.Distinct().Count() == 4, seconds: 4);
    }

    [Theory]
    [InlineData(Volley, Shield)]
    [InlineData(Shuttle, 10110)]
    [InlineData(80013, 80031)]
    [InlineData(Shuttle, 20150)]
    public void Near_the_front_it_answers_a_shot_with_a_defence(int shot, int defence)
    {
        // 20150 is brought in the deck with the buttons left empty, while the other defences lie
        // on a button.
        Meet(new(Deck: $"0,{shot}"), defence == 20150 ? Holding(0) with { Deck = "20150" } : Holding(defence));
        // Moves the hero towards the front, the position this behaviour depends on.
        Right.PlaceAt(Right.Transform.Position with { X = 12 });
        Switch<AIResponsePlayerSkills>();
        // With no weight on dodging, the answer has to be a card.
        Right.Get<AIWeight>()!.ResetDodgeWeight(0);
        var casts = Casts(Right);
        CastFreely(shot, Heart(Right));
        PlayUntil(() => casts.Contains(defence), seconds: 5);
    }

    [Fact]
    public void Held_in_place_it_puts_a_skill_in_the_way()
    {
        Meet(new(Deck: $"60012,{Shuttle}"), Holding(Shield));
        Switch<DefendWhenHold>();
        var casts = Casts(Right);
        CastFreely(60012, Heart(Right));
        // The second shot must wait until the hold has taken effect, because the hold by itself
        // should draw no card. The Shield may come only when something flies at the held hero.
        PlayUntil(() => Right.IsHoldState, seconds: 4);
        Assert.Empty(casts);
        CastFreely(Shuttle, Heart(Right));
        PlayUntil(() => casts.Contains(Shield), seconds: 2);
    }

    [Theory]
    [InlineData(100001)]
    [InlineData(100003)]
    [InlineData(100005)]
    [InlineData(100008)]
    [InlineData(100009)]
    [InlineData(100011)]
    public void Dodging_an_ultimate_spares_it_harm(int hero)
    {
        // Dodging must save at least 30 percent. Harm is summed over three seeds, so one lucky or
        // unlucky run does not decide the result.
        Assert.InRange(HarmTaken(dodges: true), 0, .7f * HarmTaken(dodges: false));

        float HarmTaken(bool dodges) => Enumerable.Range(1, 3).Sum(seed =>
        {
            Meet(new(hero), new(Castle: Stairs), seed);
            // Only the ultimate's own notices may move it.
            Right.AILevelOfDifficulty!.HpRateForDodging = 1000;
            // Without this part the hero stays put and gives the harm to compare with. Idle moves
            // are stopped because they could evade the ultimate by chance.
            if (dodges) Switch<AIMoveStrategy>().StopIdleMove();
            var health = Right.hp;
            CastFreely(Left.bigSkillId, Heart(Right));
            Play(14);
            // Meet has multiplied the health by 100, so the hero survives and the difference holds
            // the full harm.
            return health - Right.hp;
        });
    }

    [Theory]
    [InlineData(60003, true)]
    [InlineData(20001, false)]
    public void It_shields_itself_from_a_card_that_is_a_heros_ultimate(int card, bool retreats)
    {
        Meet(new(Deck: $"0,{card}"), Holding(Shield));
        // Any card can play the ultimate once its id and its info are both set; they have to
        // match, as they are separate fields.
        Left.bigSkillId = card;
        Left.bigSkillInfo = Left.GetSkillInfo(card, 0);
        Right.PlaceAt(Right.Transform.Position with { X = 12 });
        Switch<AIMoveStrategy>().StopIdleMove();
        Switch<DefendBigSkill>();
        var casts = Casts(Right);
        CastFreely(card, Heart(Right));
        Play(3);
        // Exactly one cast is allowed, so a second Shield for the same ultimate fails too.
        Assert.Equal([Shield], casts);
        // Retreating means ending within 1 unit of the right edge of the plan, or beyond it.
        Assert.Equal(retreats, Right.Transform.Position.X > Right.Get<AIPlans>()!.MainPlan!.PlanRight - 1);
    }

    [Theory]
    [InlineData(100005, Shield)]
    [InlineData(100008, Shield)]
    [InlineData(100008, Shuttle)]
    public void It_answers_the_ultimates_that_a_card_can_stop(int hero, int answer)
    {
        Meet(new(hero), Holding(answer));
        Switch<DefendBigSkill>();
        var casts = Casts(Right);
        CastFreely(Left.bigSkillId, Heart(Right));
        PlayUntil(() => casts.Contains(answer), seconds: 3);
    }

    [Fact]
    public void It_sees_the_end_of_every_ultimate()
    {
        // Takes the heroes from the table, so a newly added one is tested without a change here.
        foreach (var hero in GamePara.GetHeroConfig().Select(row => row.GetVal("id", 0)))
        {
            Meet(new(hero, Castle: FullCastle), new());
            var movement = Switch<AIMoveStrategy>();
            CastFreely(Left.bigSkillId, Heart(Right));
            // No time passes after the cast, so the movement part must learn of the ultimate at
            // once; it has to be switched on before the cast.
            Assert.True(movement.isBigSkillExisted);
            Play(5);
            // Servants of an ultimate may outlive the wait, so they are destroyed here and their
            // end must be noticed as well. ToArray is needed because destroying a servant can
            // change the list being walked.
            foreach (var servant in Left.team!.servants.Where(servant => AISkillTool.SkillOf(servant) == Left.bigSkillId).ToArray())
                servant.MyDestroy(NFDestroyEvent.OfItself(servant));
            Assert.True(HeadlessFight.RunUntil(() => !movement.isBigSkillExisted, 12), $"The ultimate of {hero} never ends.");
        }
    }

    [Theory]
    [InlineData(20001, false)]
    [InlineData(30065, true)]
    [InlineData(60042, true)]
    public void It_casts_a_card_only_in_its_stance(int card, bool grounded)
    {
        Meet(new(), Holding(card));
        List<bool> stances = [];
        // The stance is read inside the event, at the moment of the cast, since it may be
        // different by the end of the frame. Other skills add nothing to the list.
        Right.OnUseSkill += use => stances.AddRange(use.skillId == card ? [Right.trans!.IsGround()] : []);
        New1v1AI.TakeOver(Right, 6);
        // Three casts are awaited, so that one right stance by luck is not enough.
        PlayUntil(() => stances.Count == 3, seconds: 90);
        Assert.All(stances, stance => Assert.Equal(grounded, stance));
    }

    [Theory]
    [InlineData(60024)]
    [InlineData(60028)]
    [InlineData(30261)]
    public void It_charges_a_charged_card(int card)
    {
        Meet(new(), Holding(card));
        var charge = 0f;
        // Only the tested card adds its charge; other skills count as 0 and so do not end the wait
        // below.
        Right.OnUseSkill += use => charge += use.skillId == card ? use.storage : 0;
        New1v1AI.TakeOver(Right, 6);
        PlayUntil(() => charge > 0, seconds: 15);
        // The charge must reach at least three quarters of what the card can store.
        Assert.InRange(charge / Right.GetSkillInfo(card, 0)!.maxStorageTime, .75f, 1);
    }

    [Fact]
    public void Even_in_a_frenzy_it_leaves_some_cards_alone()
    {
        Meet(new(), new(Deck: "10070") { Buttons = $"20056,10060,{Volley}" });
        // A quarter of the health sets off the frenzy, and the two parts switched on below push
        // for constant casting. Of the four cards brought, only the Volley may still be cast
        // during 30 seconds.
        Right.hp = Right.maxHp / 4;
        var casts = Casts(Right);
        New1v1AI.TakeOver(Right, 6);
        Switch<CrazyUseSkillWhenLowHp>();
        Switch<UseLegendSkillAlways>();
        Play(30);
        Assert.Equal([Volley], Cards(Right, casts).Distinct());
    }

    [Fact]
    public void It_merges_in_a_defence_from_its_deck_and_casts_it()
    {
        Meet(new(), Holding(Volley) with { Deck = "0,20155" });
        var casts = Casts(Right);
        New1v1AI.TakeOver(Right, 6);
        // The card is on no button, so the player must first fetch it from the deck, which
        // explains the long limit.
        PlayUntil(() => casts.Contains(20155), seconds: 120);
    }

    [Fact]
    public void It_casts_the_card_that_its_glove_took()
    {
        const int Glove = 20057;
        Meet(Holding(Shuttle), Holding(Glove));
        var casts = Casts(Right);
        New1v1AI.TakeOver(Right, 6);
        // The right hero was never given the Shuttle; he can have it only by taking it from the
        // left hero with the Glove.
        PlayUntil(() => casts.Contains(Shuttle), seconds: 40);
        Assert.Contains(Glove, casts);
    }

    [Fact]
    public void It_keeps_the_wings_for_the_shots_of_its_cards()
    {
        const int Wings = 80030;
        Meet(new(), new() { Buttons = $"{Wings},{Volley},0" });
        var casts = Casts(Right);
        New1v1AI.TakeOver(Right, 6);
        PlayUntil(() => casts.Contains(Wings), seconds: 40);
        // Play stopped at the first cast of the Wings, so the Volley must have been cast by then
        // too.
        Assert.Equal([Volley, Wings], Cards(Right, casts).Distinct());
    }

    /// <summary>
    /// The card takes the first button and the zeros leave the other two empty, so a cast can only
    /// come from this card or from the deck.
    /// </summary>
    static Duelist Holding(int card) => new() { Buttons = $"{card},0,0" };

    /// <summary>
    /// Drops the depth, since aims are points in the plane.
    /// </summary>
    static Vector2 Heart(NFUnit unit) => unit.heart!.Position.XY();

    /// <summary>Starts a fight that nobody loses, in which the right hero's skills are ready and no gate gun fires.</summary>
    static void Meet(Duelist left, Duelist right, int seed = 1)
    {
        Begin(left, right, seed);
        // The fight must have begun before the lines below, which change guns, heroes and skills
        // that already exist.
        Play(3);
        Fight.stageServants.ForEach(gun => gun.SetP("生成", false));
        // A hundredfold health keeps both heroes alive through long tests. Tests that need a wound
        // set hp afterwards, relative to maxHp.
        Fight.allRoles.ForEach(hero => hero.ScaleHealth(100));
        Right.skillInfos.ForEach(skill => skill.nowCdTime = 0);
        Right.energy = Right.energyMax;
        // The highest level is the default here; tests that want a slow opponent replace the
        // object after Meet.
        Right.AILevelOfDifficulty = new(AILevelOfDifficulty.MaxLevel);
    }

    /// <summary>Switches on one part of the computer player.</summary>
    static T Switch<T>() where T : AIPart, new()
    {
        // Reuses a part that is already on the hero, so switching on the same type again adds no
        // second one.
        var part = Right.Object.GetOrAdd<T>();
        part.StartAI();
        return part;
    }

    static AIResponsePlayerSkills SwitchOnSkills()
    {
        // The response part is returned because tests adjust it; the other two are only needed to
        // be running.
        Switch<ComboController>();
        Switch<AIFission>();
        return Switch<AIResponsePlayerSkills>();
    }

    /// <summary>
    /// Looks the skill up by id and not by button, so it also works for the ultimate.
    /// </summary>
    static void CastFreely(int skill, Vector2 at) => Left.Attack(at, Left.GetSkillInfo(skill, 0)!);

    /// <summary>Without normal attacks.</summary>
    static List<(int Skill, Vector2 At)> Aims(NFRole hero)
    {
        // The list is returned at once and keeps growing through the handler, so a caller sees
        // later casts in it without asking again.
        List<(int, Vector2)> aims = [];
        hero.OnUseSkill += use => aims.AddRange(use.skillId == hero.attackSkillId ? [] : [(use.skillId, use.targetPos)]);
        return aims;
    }
}
