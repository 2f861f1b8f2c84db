/*
 * Holds two coroutines that MainTask hands to FightMonster as lessons when skippedFight is set.
 * Both wait for the waves, freeze the world with PauseWorld, have a line spoken, show finger and
 * key hints, and then wait for the player's input with a time limit. The actions returned by
 * PauseWorld, LetHeroWalk and Change undo their step, so their order matters. World, Pad and Hero
 * are looked up at each use and need a running fight.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the first fight teaches, for those who have skipped it: walking and aiming with the first slime, jumping with the second.</summary>
sealed partial class NoviceAdventure
{
    /// <summary>Seconds that a lesson waits for the player before it goes on without him.</summary>
    const float Patience = 30;

    static PveWorld World => NewPveManager.pveWorld!;

    static NewControl Pad => GameWidget.instance!.downUIController.moveController;

    static NFRole Hero => GameWidget.Hero!;

    IEnumerator _FirstMoveNovice()
    {
        yield return WaitForWaves();
        var resume = PauseWorld();
        yield return Talk("使用摇杆进行左右移动。$0$1");
        Canvas.ShowFingerMoveLoop(Pad.left, Pad.right);
        Canvas.ShowKeys(Pad, Key.A, Key.D);
        Mask(false);
        var stay = LetHeroWalk();
        var held = 0f;
        // Sums up the frames in which the stick is in use and isn't reset on release: two touches
        // of 0.05 seconds are enough.
        yield return Within(Patience, () => (held += Pad.isControl || Pad.status != 0 ? Time.Delta : 0) >= .1f, Key.D);
        HideHints();
        // Gives the hero up to 5 seconds to come to rest, so that stay() doesn't hold him in the
        // middle of a step.
        yield return Within(5, static () => Pad is { isControl: false, status: 0 } && Hero.trans!.speed == Vector2.Zero);
        stay();
        Report(170004);
        yield return Talk("好了，让我们打败他。$0$1");
        resume();
        Mask(false);
        yield return Within(Patience, static () => FirstMonster() is { } heart && new GuideTarget(heart).IsInSight);
        var card = GameWidget.instance!.downUIController.SkillItems.Values.FirstOrDefault(static card => !SkillItem.IsEmpty(card.skillId));
        if (FirstMonster() is null) Log.Warning("第一关引导没有目标怪物");
        if (card is null) Log.Warning("没有获取到对应技能数据");
        // The wait above can run out with no monster in sight, so both are checked again; without
        // them only the report follows.
        if (FirstMonster() is { } heart && card is not null)
        {
            resume = PauseWorld();
            yield return Aim(card, heart, resume);
        }
        HideHints();
        Report(170005);
    }

    IEnumerator _SecondJumpNovice()
    {
        yield return WaitForWaves();
        // Gathers arrows as they are created. The wait ends once a live one is less than 8 ahead
        // of the hero: at X 15 with him at 8, the difference is 7.
        List<NFArrow> shots = [];
        World.createEvent += Note;
        var world = World;
        var deaf = Change(() => world.createEvent -= Note);
        // Not every monster shoots.
        yield return Until(
            () => IsOver() || shots.Exists(static shot => shot.IsLive() && shot.Transform.Position.X - Hero.Transform.Position.X < 8), float.PositiveInfinity);
        deaf();
        if (IsOver()) yield break;
        var resume = PauseWorld();
        yield return Talk("有人偷袭！！向上移动遥杆跳起来。$0$1");
        Canvas.ShowFingerDrag(Pad, new(Pad.Transform, new(0, 70)));
        Canvas.ShowKeys(Pad, Key.W);
        Mask(false);
        yield return Within(Patience, static () => Pad.jump != 0, Key.W);
        HideHints();
        resume();
        // The world runs for a second so that the jump is seen before the next pause.
        yield return new WaitSeconds(1);
        resume = PauseWorld();
        Report(180006);
        yield return Talk("接着消灭它！$0$1");
        resume();

        // No fight at all counts as over, too.
        static bool IsOver() => NFFight.current is not { fightEnd: false };

        void Note(NFCreateUnitEvent created)
        {
            if (created.createUnit?.unit is NFArrow shot) shots.Add(shot);
        }
    }

    /// <summary>In a world that stands still.</summary>
    /// <returns>Holds him again.</returns>
    static Action LetHeroWalk()
    {
        // Kept so that the returned action holds the same hero that was let go. Call it before the
        // world resumes, or he stands held in a moving fight.
        var hero = Hero;
        Hold(false);
        return Change(() => Hold(true));

        void Hold(bool on)
        {
            NFFight.Override(hero, on, NFUnit.StatusType.STOPANIM, NFUnit.StatusType.ISHOLD);
            QelFixedUpdateManager.current?.newGuiderTimeScale = on ? 0 : 1;
        }
    }

    GuideWait WaitForWaves() => Until(static () => NewPveManager.pveWorld is { isBreak: false, isStop: false }, 60);

    /// <summary>
    /// Takes the first in the list's order, not the nearest; null if there is none.
    /// </summary>
    static Transform? FirstMonster() => World._EntityList.Select(static entity => entity.GetTsComponent<HpComponent>())
        .FirstOrDefault(static health => health is { type: SelfType.Monster, unit: NFServant })?.unit!.heart;
}
