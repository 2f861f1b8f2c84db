/*
 * Walks the player from the card screen into the practice fight, and there through opening a
 * card's list and picking from it. MainTask runs in order: the start signal, then limits on both
 * fighters and the HUD, then the lesson. The resets of those limits are handed to Change, and
 * MainTask itself runs none of them.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads from the cards into a practice fight, and teaches there to turn one card into another.</summary>
sealed class NoviceFight2 : NoviceBase
{
    /// <summary>The slot whose card is turned.</summary>
    const int Slot = 2;

    /// <summary>
    /// Slots count from 0 and "0" is an empty one: "7,8,9,0,5" passes, "7,8,0,0,5" fails at slot 2,
    /// and "7,8,9,0" has nothing from index 4 on.
    /// </summary>
    public override bool CanStart =>
        SkillWidget.instance is not null
            && Player.GetCurrentRoleSkillsData()?.Split(',') is { } deck && IsFilled(deck, Slot) && deck.Skip(4).Any(static id => id != "0");

    public override IEnumerator MainTask()
    {
        var screen = SkillWidget.instance!;
        var skills = Player.GetCurrentRoleSkillsData()!.Split(',').Count(static id => id != "0");
        yield return Talk("我们可以使用4个技能了，在战斗中可以切换使用，让我们进行一场训练$0$3", $"{skills}");
        yield return Press(screen.testFightBtn);
        yield return NWaitEvent(NoviceES.E_Fight_Start);
        Canvas.HidePassButton();
        var hero = GameWidget.Hero!;
        var rival = (NFRole)hero.team!.other!.roles.First!.Value;
        rival.lockHPValue = .3f * rival.maxHp;
        Change(() => rival.lockHPValue = -1);
        foreach (var fighter in (NFRole[])[hero, rival])
        {
            fighter.AddPConver(NFUnit.StatusType.CANTATTACK, true);
            // The loop variable is new in each pass, so each reset keeps its own fighter.
            Change(() => fighter.Live()?.RemovePConver(NFUnit.StatusType.CANTATTACK, true));
        }
        yield return Until(static () => GameWidget.instance is { fightTopUI: not null }, 30);
        var hud = GameWidget.instance!;
        Hold(hud);
        yield return Until(static () => NFFight.current is { showFinish: true }, 30);
        Canvas.ShowPassButton();
        if (hud.GetCanMargeSkills().Count == 0) yield break;
        hero.fissionEnergy = GamePara.fissionEnergy;
        yield return new WaitSeconds(1);
        PauseGame();
        yield return Talk("战斗中我们可以切换技能，操作一下试试吧！$0$1");
        // Lifts only this delay; isDelayKaiDui stays on until the reset from Hold runs.
        hud.fightTopUI.isDelayUIShow = false;
        yield return new WaitSeconds(1);
        yield return PressUntil(hud.downUIController.SkillItems[Slot].margeBtn, () => hud.skillsPos.Object.Active);
        yield return new WaitSeconds(.5f);
        // Searched only now, as the first press has just opened the list; the choice counts once
        // it has closed again.
        yield return PressUntil(hud.skillsPos.Object.FindBelow<MargeSkillTemp>()!, () => !hud.skillsPos.Object.Active);
        yield return Talk("做的不错，快去结束战斗吧！$0$1");
    }

    /// <summary>The controls and the start signal wait for the lesson. What it isn't about stays hidden.</summary>
    static void Hold(GameWidget hud)
    {
        var (top, emotes, cards) = (hud.fightTopUI, hud.starControl?.expressionButton.Object, hud.downUIController.SkillItems);
        Set(true);
        Change(() => Set(false));

        void Set(bool on)
        {
            top.isDelayUIShow = top.isDelayKaiDui = on;
            emotes.Live()?.Active = !on;
            foreach (var (slot, card) in cards) card.isGuide = on && slot != Slot;
        }
    }

    static bool IsFilled(string[] deck, int slot) => deck.Length > slot && deck[slot] != "0";
}
