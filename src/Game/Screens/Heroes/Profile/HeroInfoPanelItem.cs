/*
 * Fills one row of the profile's hero list from a record: portrait, level, name, battles, wins and
 * the deck's slots.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed class HeroInfoPanelItem : Component
{
    public HeroCard roleImage = null!;
    public Label roleName = null!, attackNumber = null!, winNumber = null!;

    /// <summary>Holds a <see cref="HeroInfoPanelSkillItem"/> for each slot of a deck.</summary>
    public SceneObject slots = null!;

    public void Load(Hashtable record)
    {
        var (hero, level) = (record.GetVal("roleid", 0), record.GetVal("level", 0));
        roleImage.Show(GamePara.GetRoleDefultSkinId(hero), $"Lv.{level}");
        roleName.Text = GamePara.GetHeroConfig(hero).GetVal("name", "");
        attackNumber.Text = record.GetVal("total_battle", 0).ToString();
        winNumber.Text = record.GetVal("win", 0).ToString();
        var skills = ZMethodTool.Split(record.GetVal("skills", ""), ',', 0);
        // The number of slots on the row decides, not the length of the list. With four slots,
        // skills 12 and 7 load as 12, 7, 0, 0, and 0 stands for no skill.
        for (var slot = 0; slot < slots.ChildCount; slot++) slots.Child(slot).Get<HeroInfoPanelSkillItem>()!.Load(slot, skills.ElementAtOrDefault(slot), level);
    }
}
