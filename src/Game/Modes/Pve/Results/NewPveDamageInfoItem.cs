/*
 * Fills one row of a damage list: picture, name, level, amount and bar. LoadSkill and LoadMonster
 * each look up the row of their kind in the game's data, then hand name, level and numbers to
 * Show. NewPveDamageInfoList calls them for each entry, and takes the picture above its rows from
 * HeadOf too.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What a skill or a monster did in a fight. Healing has an empty bar.</summary>
public sealed class NewPveDamageInfoItem : Component
{
    const int Ultimate = 3, Awakening = 4;

    public AwardIcon icon = null!;
    public Slider valueSlider = null!;
    public Label level = null!, value = null!, damageName = null!;

    /// <param name="all">The damage of its whole side.</param>
    public void LoadSkill(int skill, float damage, float all)
    {
        var row = GamePara.GetSkillConfig(skill);
        icon.Load(skill, 1);
        // Ultimate and awakening skills get 0 here, as does a skill without a "skilllv" value; the
        // next line then shows the hero's grade instead.
        var held = row.GetVal("category", 0) is Ultimate or Awakening ? 0 : Player.GetUserMargeInfo(skill).GetVal("skilllv", 0);
        Show(row.GetVal("name", ""), held > 0 ? held : Player.GetHeroGrade(), damage, all);
    }

    public void LoadMonster(int monster, int monsterLevel, float damage, float all)
    {
        var row = GamePara.pveMonster[monster];
        icon.icon.Sprite = HeadOf(row);
        Show(row.GetVal("name", ""), monsterLevel, damage, all);
    }

    public static Sprite? HeadOf(Hashtable monster, string column = "icon") =>
        Assets.Load<Sprite>("newpve", "monster_head", monster.GetVal(column, ""), canNull: true);

    void Show(string name, int itsLevel, float damage, float all)
    {
        damageName.Text = name;
        level.Text = $"Lv.{itsLevel}";
        value.Text = $"{Math.Abs(damage):0}";
        // 30 of 120 gives 0.25. Zero and healing take the other branch, which also avoids a
        // division by a total of 0.
        valueSlider.Part = damage > 0 ? damage / all : 0;
    }
}
