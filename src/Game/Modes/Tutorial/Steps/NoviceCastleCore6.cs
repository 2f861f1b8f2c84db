/*
 * Holds the level until the second wave has grown into a crowd, then freezes the fight and has the
 * player drag one lent card onto it. Lesson hides the card panel first, shows it again once the
 * crowd is there, and calls Freeze and Lend before it explains anything. Whatever is altered on
 * the way is registered with Change, so that pause, card counts and handlers are restored when the
 * guide ends. The lesson is over when the lent card's count reaches zero.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The sixth level of the castle challenge: a special card against many monsters at once. It costs the player nothing.</summary>
sealed class NoviceCastleCore6 : NoviceCastleCore
{
    const int RainOfFire = 99001;

    /// <summary>Seconds of the level from the second wave's announcement.</summary>
    const float WalkTime = 22;

    /// <summary>So many monsters are worth the card.</summary>
    const int Crowd = 4;

    /// <summary>
    /// Lend takes the card's presence for granted, so the guide may only start when the panel holds
    /// it.
    /// </summary>
    public override bool CanStart => base.CanStart && CardOf(RainOfFire) is not null;

    protected override int[] Parts => [];

    protected override int LastStep => 150002;

    /// <summary>
    /// Cards without skill info compare as null and never match; inactive ones are searched too.
    /// </summary>
    static CastleCoreSkill? CardOf(int skill) =>
        Hud.skillItemPanel.FindAllBelow<CastleCoreSkill>(inactiveToo: true).Find(card => card.nfSkillInfo?.id == skill);

    protected override IEnumerator Lesson()
    {
        Report(150001);
        var hud = Hud;
        hud.skillItemPanel.Active = false;
        var showCards = Change(() => hud.skillItemPanel.Active = true);
        Canvas.HidePassButton();
        yield return WaitForWave(2);
        var start = Level.AllRunTime + WalkTime;
        // Both conditions must hold at once: with the wave announced at 40 seconds, the card comes
        // at 62 at the earliest, and later while only three monsters are alive.
        yield return Wait(new() { IsOver = () => Level.AllRunTime >= start && Level.currentEnemys.Count >= Crowd });
        Canvas.ShowPassButton();
        // Has to precede Lend, whose loop looks only at active cards and would miss those of a
        // hidden panel.
        showCards();
        Freeze();
        var card = Lend(RainOfFire);
        hud.ShowSkillItemTipBreath();
        Change(hud.HiddenBreath);
        yield return Talk("怪物来的太多了,快使用道具消灭他们吧！$0$1");
        Mask(false);

        // Aims at the crowd's mean X, so monsters at 2, 4, 6 and 8 give 5. Average throws on an
        // empty list, but the wait has just seen at least four.
        var target = new Vector3(Level.currentEnemys.Average(static monster => monster.Transform.Position.X), CastleCoreController.road2Y, 0);
        var spot = new SceneObject("target");
        spot.Transform.Position = target;
        Change(spot.Destroy);
        // The answer depends only on which card is used: the lent one gets the target's place on
        // the screen, others get null.
        hud.OnNoviceUseSkill = used => used == card ? NFCamera.current!.cam.WorldToScreen(target).WithZ() : null;
        Change(() => hud.OnNoviceUseSkill = null);
        Canvas.ShowFingerDrag(card, spot);
        yield return Wait(new() { IsOver = () => card.count == 0, Target = card, To = spot });
    }

    /// <summary>The level stands still, also what the hero's last attack still makes.</summary>
    static void Freeze()
    {
        var (hud, level, fight) = (Hud, Level, NFFight.current!);
        List<NFUnit> late = [];
        level.PauseRoutine = hud.ignoreNovicePause = true;
        fight.OnCreateUnit += Stop;
        hud.AllowCards(static _ => false);
        Change(() =>
        {
            // Unsubscribes before releasing the collected units, so that nothing created from here
            // on is stopped. Units that died meanwhile are skipped.
            fight.OnCreateUnit -= Stop;
            foreach (var unit in late)
                if (unit.IsLive()) NFFight.Override(unit, false, NFUnit.StatusType.STOPLOGIC);
            hud.ignoreNovicePause = false;
            // The player may have opened the menu meanwhile.
            level.PauseRoutine = hud.gameActionPanel.Active;
        });

        // Catches units that appear after the pause and remembers them, since the undo releases
        // just these.
        void Stop(NFUnitInfo created)
        {
            if (created.unit.Live() is not { } unit) return;
            late.Add(unit);
            NFFight.Override(unit, true, NFUnit.StatusType.STOPLOGIC);
        }
    }

    /// <summary>Leaves the player one special card, once.</summary>
    static CastleCoreSkill Lend(int skill)
    {
        foreach (var other in Hud.skillItemPanel.FindAllBelow<CastleCoreSkill>())
        {
            // Declared inside the loop, so each undo restores the count of its own card.
            var held = other.count;
            other.SetCount(0);
            Change(() => other.SetCount(held));
        }
        var card = CardOf(skill)!;
        // Comes after the loop, which would otherwise set the lent card to zero as well.
        card.Load(card.nfSkillInfo, count: 1, card.cd);
        card.iconImage.Material = card.countImage.Material = null;
        return card;
    }
}
