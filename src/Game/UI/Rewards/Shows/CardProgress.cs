using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's fragments of a skill or part, and how many its next step takes: first the unlock, then each level.</summary>
/// <param name="Level">0 while it is locked.</param>
/// <param name="Needed">0 when there is no further step.</param>
public readonly record struct CardProgress(int Quality, int Level, int Fragments, int Needed)
{
    public int Missing => Math.Max(0, Needed - Fragments);

    public static bool IsCard(Prize prize) => prize.type is PrizeType.skill or PrizeType.plugin;

    public static CardProgress Of(Prize card)
    {
        var isSkill = card.type == PrizeType.skill;
        var id = card.itemId % Prize.SkillCards;
        var row = isSkill ? GamePara.GetSkillConfig(id) : GamePara.GetCastleParts(id);
        var record = isSkill ? Player.GetUserMargeInfo(id) : Player.GetCastComInfo(id, canNull: true);
        var quality = row.GetVal("quality", 0);
        var level = record.GetVal("status", 0) == 0 ? 0 : record.GetVal(isSkill ? "skilllv" : "comlv", 0);

        // Parts share the castle's level, which takes no fragments.
        var needed = level == 0 ? row.GetVal("unlock_num", 0) : isSkill ? GamePara.GetSkillLvConfig(level, quality, canNull: true).GetVal("fragment", 0) : 0;
        return new(quality, level, record.GetVal("fragments", 0), needed);
    }

    public float Share(int fragments) => Needed == 0 ? 1 : Math.Min(1, (float)fragments / Needed);

    public string Text(int fragments) => Needed == 0 ? fragments.ToString() : $"{fragments}/{Needed}";
}
