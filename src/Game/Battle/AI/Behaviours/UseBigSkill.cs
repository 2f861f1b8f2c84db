using System.Collections;

namespace Keepfall.Game;

/// <summary>Casts the ultimate once the anger is full; the less experienced the player, the later.</summary>
public sealed class UseBigSkill : SpecialBehaviour
{
    bool IsAngry => aiRole.anger >= GamePara.needAnger;

    /// <summary>10 seconds up to a best prestige of 900, none from 2400.</summary>
    public static float CalculateBigSkillDelayTime(int bestPrestige) => Math.Clamp((2400 - bestPrestige) / 150f, 0, 10);

    protected override void Begin()
    {
        if (aiRole.bigSkillInfo is { } ultimate) Run(Detail(ultimate));
    }

    IEnumerator Detail(NFSkillInfo ultimate)
    {
        var delay = CalculateBigSkillDelayTime(ZUserData.instance?.GetUserField(UserDataFieldType.最大威望) ?? 0);
        while (true)
        {
            while (!IsAngry) yield return Steps(10);
            foreach (var step in Pause(delay)) yield return step;
            while (IsAngry)
            {
                Cast(ultimate, PlayerHeart);
                yield return Steps(10);
            }
        }
    }
}
