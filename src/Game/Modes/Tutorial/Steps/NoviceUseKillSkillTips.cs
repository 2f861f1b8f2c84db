using System.Collections;

namespace Keepfall.Game;

/// <summary>Tells that the ultimate skill is open.</summary>
sealed class NoviceUseKillSkillTips : NoviceBase
{
    /// <summary>The ultimate skill of the hero who is played, and talks.</summary>
    internal static string SkillName => GamePara.GetSkillConfig(GamePara.GetHeroConfig(Player.GetPlayedHero()).GetVal("bigskill", 0)).GetVal("name", "");

    public override IEnumerator MainTask() => Talk("我的终结技-惩戒打击开启了，到战斗里尝试一下吧！$0$1", SkillName);
}
