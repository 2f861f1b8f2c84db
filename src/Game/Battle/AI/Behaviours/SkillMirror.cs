/*
 * Looks for a living copy buff on the hero's team every ten steps, and while there is one goes
 * through the skill slots again and again, casting what can be released.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>While the copier's buff is on its side, the hero casts all it can.</summary>
public sealed class SkillMirror : SpecialBehaviour
{
    const string CopyBuff = "BF_10016";

    bool isCopyExist
    {
        get
        {
            foreach (var buff in aiRole.team!.buffs)
                if (buff.templateId == CopyBuff && IsAlive(buff)) return true;
            return false;
        }
    }

    protected override void Begin() => Run(Detail());

    IEnumerator Detail()
    {
        while (true)
        {
            yield return Steps(isCopyExist ? 1 : 10);
            // Slot 0 is left out. The buff is looked up again before each slot, so a pass breaks
            // off once it is gone.
            for (var slot = 1; slot < AIData.PanelSize && isCopyExist; slot++)
            {
                if (aiRole.skillInfos.ElementAtOrDefault(slot) is not { } skill || !CanRelease(skill)) continue;
                Cast(skill, PlayerHeart);
                yield return Steps(15);
            }
        }
    }
}
