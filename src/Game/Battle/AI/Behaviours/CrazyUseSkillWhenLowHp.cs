using System.Collections;

namespace Keepfall.Game;

/// <summary>A hero near its end casts whatever is ready, and swaps cooling skills for fresh ones.</summary>
public sealed class CrazyUseSkillWhenLowHp : SpecialBehaviour
{
    /// <summary>The hero waits for the copier first when it is ready within so many seconds.</summary>
    const float CopierSoon = 8;

    /// <summary>A skill that cools for more seconds than this is swapped for another.</summary>
    const float LongCooldown = 4;

    protected override void Begin() => Run(Detail());

    IEnumerator Detail()
    {
        while (HpRate >= .33f) yield return null;
        while (aiData.Legend is { id: SkillTypeCollection.Copier } copier && AISkillTool.GetLeftCD(copier) <= CopierSoon && HpRate > .2f) yield return null;
        Log.Info("停止原始裂变，开启新裂变");
        Get<AIFission>()?.StopFission();
        Every(10, Fission);
        while (true)
        {
            for (var slot = 0; slot < AIData.PanelSize; slot++)
            {
                if (aiRole.skillInfos.ElementAtOrDefault(slot) is not { id: not SkillTypeCollection.EmptySlot } skill || !CanRelease(skill)) continue;
                Cast(skill, GetUseSkillPos());
                yield return Steps(15);
            }
            yield return Steps(10);
        }
    }

    void Fission()
    {
        if (aiRole.fissionEnergy < GamePara.fissionEnergy) return;
        if (aiData.Buttons.MaxBy(AISkillTool.GetLeftCD) is not { } from || AISkillTool.GetLeftCD(from) <= LongCooldown) return;
        var to = NFAITool.Shuffled(aiData.Reserve.Where(skill => !aiData.OriginalSkillIDs.Contains(skill.id))).MinBy(AISkillTool.GetLeftCD);
        if (to?.nowCdTime <= from.nowCdTime && AIFission.TryFission(aiRole, from.id, to.id)) Log.Info($"被替换技能：{from.name}, 上位技能：{to.name}");
    }
}
