using System.Collections;

namespace Keepfall.Game;

/// <summary>Has the player aim a card at the flying pig.</summary>
sealed class NovicePig : NoviceBase
{
    /// <summary>The slot of the card that is aimed.</summary>
    const int Slot = 1;

    public override bool InFight => true;

    public override IEnumerator MainTask()
    {
        yield return null;
        if (NoviceInFight.FindPig()?.heart is not { } pig || GameWidget.Hero is not { } hero || GameWidget.instance is not { } hud) yield break;
        if (!hud.downUIController.SkillItems.TryGetValue(Slot, out var card) || card.skillInfo is not { } skill || SkillItem.IsEmpty(skill.id)) yield break;
        PauseGame();
        hero.SetEnergy(Math.Max(hero.energy, skill.cost + 1));
        skill.nowCdTime = 0;
        yield return Talk("击败乱入的飞猪会产生神奇的效果，快试试$0$1");
        var used = false;
        NFController.current!.RestartSkillTask(skillID: skill.id, overTask: () =>
        {
            used = true;
            return pig.Position.XY();
        });
        Change(() => NFController.current?.OnNewGuideCheckSkill = null);
        yield return Drag(card, pig, () => used);
    }
}
