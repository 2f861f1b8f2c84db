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
        if (NoviceInFight.FindPig()?.heart is not { } pig || GameWidget.Hero is null || GameWidget.instance is not { } hud) yield break;
        if (!hud.downUIController.SkillItems.TryGetValue(Slot, out var card) || SkillItem.IsEmpty(card.skillId)) yield break;
        PauseGame();
        yield return Talk("击败乱入的飞猪会产生神奇的效果，快试试$0$1");
        yield return Aim(card, pig);
    }
}
