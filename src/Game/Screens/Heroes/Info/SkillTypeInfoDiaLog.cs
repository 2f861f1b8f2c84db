/*
 * Fills a bubble with the name, icon and description of a skill's type and pops it up at the
 * position given by the caller.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Tells what skills of a type are good for.</summary>
public sealed class SkillTypeInfoDiaLog : Bubble
{
    const int FirstType = 1;

    public Label title = null!, des = null!;
    public Image icon = null!;

    /// <summary>An unknown type counts as the first.</summary>
    public static Hashtable TypeRow(int type) => GamePara.uiinfotype.GetValueOrDefault(type) ?? GamePara.uiinfotype[FirstType];

    public static Sprite? IconOf(Hashtable typeRow) => ZResTool.GetSprite(ZResTool.AtlasType.global, typeRow.GetVal("icon", ""));

    public void LoadInfos(int skillId, Vector3 targetPos)
    {
        // The skill's "fighttypeicon" picks the row. TypeRow falls back to row 1, so uiinfotype
        // must contain that row.
        var row = TypeRow(GamePara.GetSkillConfig(skillId).GetVal("fighttypeicon", 0));
        title.Text = row.GetVal("name", "");
        icon.Sprite = IconOf(row);
        des.Text = row.GetVal("data", "");
        PopUp(targetPos, .3f);
    }
}
