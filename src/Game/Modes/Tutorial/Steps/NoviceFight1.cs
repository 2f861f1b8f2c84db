using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The first fight. 青叶 teaches walking, jumping and her cards on two opponents who only stand there, beats a third with her ultimate skill, and all
/// of it ends under the pillow of a giant. Then the eyes open on the first map.
/// </summary>
sealed partial class NoviceFight1 : NoviceBase
{
    /// <summary>Her cards, in the order of the bar.</summary>
    const int SKILL1 = 20010, SKILL2 = 20032, SKILL3 = 20012;

    /// <summary>Seconds that a lesson waits for the player before it goes on without him.</summary>
    const float Patience = 30;

    /// <summary>Seconds after which the second and the third opponent are as good as beaten.</summary>
    const float SecondEnds = 40, ThirdEnds = 60;

    const float SlideTime = .8f;

    /// <summary>Seconds for which a scene may load, without those under a loading screen.</summary>
    const float LoadingLimit = 30;

    NFRole hero = null!, rival = null!;

    /// <summary>The one who only stands there.</summary>
    NFRole? opponent;

    /// <summary>Where the opponents stand.</summary>
    Vector3 stand;

    /// <summary>The fight is left on purpose.</summary>
    bool isLeaving;

    public override bool AsksBeforeSkip => true;

    public override bool OutlivesFight => isLeaving;

    static NFController Control => NFController.current!;

    static GameWidget Hud => GameWidget.instance!;

    static GWDownUiController Bar => Hud.downUIController;

    static NewControl Pad => Bar.moveController;

    /// <summary>Holding a key counts like holding the pad.</summary>
    static bool Steers => Pad.isControl || Pad.status != 0;

    public override IEnumerator MainTask()
    {
        yield return Load();
        yield return TeachWalking();
        yield return TeachJumping();
        yield return TeachFirstCard();
        yield return TeachSecondCard();
        yield return FightRival();
        yield return TeachUltimate();
        yield return MeetGiant();
        yield return WakeUp();
    }

    public override void LeadOn()
    {
        NoviceAdventure.skippedFight = isLeaving = true;
        GoToMap();
    }

    static void GoToMap() => NFFight.GoHome(NFFight.Jump(SystemType.关卡));

    IEnumerator TeachWalking()
    {
        PauseGame();
        opponent = Enter(100006, "40011", 600);
        yield return Talk("你是将我唤醒的召唤者吗？$0$1");
        Report(950001);
        yield return Talk("看来我们好像遇到了棘手的事情。先解决眼前的麻烦$0$1");
        Report(950002);
        yield return Talk("使用摇杆进行左右移动。$0$1");
        Report(950003);
        ContinueGame();
        SlideIn(Pad);
        Mask(false);
        Canvas.ShowFingerMoveLoop(Pad.left, Pad.right);
        Canvas.ShowKeys(Pad, Key.A, Key.D);
        var held = 0f;
        yield return Within(Patience, () => (held += Steers ? Time.Delta : 0) >= .1f, Key.D);
        HideHints();
        yield return Within(5, () => !Steers && hero.trans!.speed == Vector2.Zero);
    }

    IEnumerator TeachJumping()
    {
        Report(950004);
        Mask(true);
        Cast(opponent!, 40011, hero.heart!.Position);
        NFArrow? shot = null;
        yield return Within(
            Patience, () => (shot ??= ShotOf(rival.team!, "JS_40011")) is { } coming && coming.Transform.Position.X - hero.Transform.Position.X < 8);
        PauseGame();
        Report(950005);
        yield return Talk("她居然偷袭！向上滑动摇杆跳起来。$0$1");
        Report(950006);
        Canvas.ShowFingerDrag(Pad, new(Pad.Transform, new(0, 70)));
        Canvas.ShowKeys(Pad, Key.W);
        Mask(false);
        yield return Within(Patience, () => Pad.jump != 0, Key.W);
        Report(950007);
        HideHints();
        // However late he jumps, it flies past her.
        shot.Live()?.nfCollider.IgnoreFilter(stage: true, role: true, arrow: true, servant: true, range: true);
        ContinueGame();
        Control.newGuide_canJump = true;
        Control.Jump();
        Control.newGuide_canJump = false;
        Mask(true);
        yield return new WaitSeconds(1);
    }

    IEnumerator TeachFirstCard()
    {
        PauseGame();
        yield return Talk("好了，让我们打败她！$0$1");
        Report(950008);
        hero.showHP = opponent!.showHP = true;
        SlideIn(Bar.energyController);
        yield return UseCard(SKILL1, stand + new Vector3(0, 1.5f, 0));
        Report(950009);
        var health = opponent.hp;
        yield return Within(5, () => opponent.hp <= health - 10);
        yield return new WaitSeconds(1.5f);
        Leave(opponent);
        PauseGame();
        yield return Talk("这个对手有点弱。$0$1");
    }

    IEnumerator TeachSecondCard()
    {
        opponent = Enter(100002, "30065,20010", 300);
        opponent.showHP = true;
        opponent.lockHPValue = opponent.maxHp;
        ContinueGame();
        Cast(opponent, 30065, stand - new Vector3(6, 0, 0));
        yield return new WaitSeconds(2);
        PauseGame();
        yield return Talk("一个新的敌人，她使用了铁甲鱼。$0$1");
        yield return Talk("多重打击的伤害很高，我们试试!$0$1");
        yield return UseCard(SKILL2, FishOf(rival.team!)?.heart!.Position ?? stand);
        yield return new WaitSeconds(2);
        PauseGame();
        yield return Talk("接着打败她！$0$1");
        opponent.lockHPValue = -1;
        FightFreely();
        yield return Within(SecondEnds, () => opponent.hp <= 0);
        // Whoever hasn't beaten him by now does so with the next hit.
        if (opponent.hp > 0) opponent.hp = 1;
        yield return Within(SecondEnds, () => opponent.hp <= 0);
        Watch();
        yield return new WaitSeconds(2);
        Leave(opponent);
        if (FishOf(rival.team!) is { } fish) fish.MyDestroy(NFDestroyEvent.OfItself(fish));
    }

    IEnumerator FightRival()
    {
        PauseGame();
        Show(rival, true);
        rival.showHP = true;
        yield return Talk("让我看看是谁闯入了这片遗迹？$100008$2");
        yield return Talk("又来了一个，希望这是最后一场。$0$1");
        SlideIn(Button(SKILL3));
        foreach (var fighter in (ReadOnlySpan<NFRole>)[hero, rival])
        {
            fighter.AddPConver(NFUnit.StatusType.ENERGYCD, 1.5f);
            fighter.AddPConver(NFUnit.StatusType.SKILLCD, .7f);
        }
        hero.lockHPValue = .8f * hero.maxHp;
        rival.lockHPValue = .4f * rival.maxHp;
        rival.RemovePConver(NFUnit.StatusType.CANTATTACK, true);
        var computer = rival.Object.Get<New1v1AI>();
        computer?.StartAI();
        FightFreely();
        yield return Within(ThirdEnds, () => rival.hp <= .41f * rival.maxHp);
        computer?.StopAI();
        rival.Move(0);
        Watch();
        PauseGame();
        yield return Talk("你居然能伤到我？$100008$2");
        yield return TakeRock();
    }

    /// <summary>The rival's answer hits, and fills the hero with anger.</summary>
    IEnumerator TakeRock()
    {
        const int Rock = 80013;
        ContinueGame();
        // Held in a jump, she would hang in the air.
        yield return Within(2, () => hero.trans!.IsGround());
        ReadOnlySpan<NFUnit.StatusType> bonds = [NFUnit.StatusType.CANTSKILL, NFUnit.StatusType.ISHOLD, NFUnit.StatusType.CANTATTACK];
        Action[] release = [.. bonds.ToArray().Select(status => Bind(hero, status))];
        rival.SkillMyStart(NFSkillInfo.Create(Rock, rival, 0, 1, 0), createNew: true);
        rival.publicCooling = 0;
        rival.SetEnergy(10);
        Cast(rival, Rock, hero.heart!.Position);
        var goal = hero.lockHPValue = .4f * hero.maxHp;
        NFArrow? rock = null;
        yield return Within(7, () =>
        {
            if (rock is null && (rock = ShotOf(rival.team!, "JS_80013")) is not null)
            {
                // Nothing stops it, not even the wall that she may hide behind.
                rock.nfCollider.IgnoreFilter(stage: true, role: false, arrow: true, servant: true, range: true);
                rock.SetP("speedrate", 1.1f);
                // This one hit takes all that the story needs, however little she has lost until now.
                rock.AddPRateAdd(NFUnit.StatusType.ATTACK, 120);
            }
            return hero.hp <= goal;
        });
        if (hero.hp > goal) Hit(hero, hero, hero.hp);
        hero.anger = GamePara.needAnger;
        rival.lockHPValue = 1;
        if (rock is { Destroyed: false, Active: true }) rock.MyDestroy(NFDestroyEvent.OfItself(rock));
        foreach (var free in release) free();
        yield return new WaitSeconds(1);
    }

    IEnumerator TeachUltimate()
    {
        const string Feather = "JS_210081";
        PauseGame();
        SlideIn(Bar.skillUnique);
        yield return new WaitSeconds(SlideTime);
        yield return UseSkill(hero.bigSkillId, Bar.skillUnique, rival.Transform.Position, Key.R);
        yield return Within(Patience, () => ShotOf(hero.team!, Feather) is not null);
        yield return Within(6, () => ShotOf(hero.team!, Feather) is null);
        Hit(hero, rival, rival.hp - Rng.Range(10f, 50));
        yield return new WaitSeconds(.5f);
        Leave(rival);
    }
}
