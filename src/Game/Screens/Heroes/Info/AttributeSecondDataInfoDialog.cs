/*
 * Chooses the castle or the common attribute tables by type, heads the bubble with the attribute's
 * name and icon, and fills one AttributesTemp row for each detail before it pops up.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lists the details of an attribute, which are attributes themselves.</summary>
public sealed class AttributeSecondDataInfoDialog : Bubble
{
    public Template temp = null!;
    public SceneObject list = null!;
    public Label skillName = null!;
    public Image skillTypeIcon = null!;

    /// <param name="key">The column of the values.</param>
    public void Load(int attributeId, int lv, string key, Vector3 position, CardInfoToolType type)
    {
        // Both have to come from the same set, because the details point into the table.
        var (table, details) = type == CardInfoToolType.Castle
            ? (GamePara.ncuiinfo02, GamePara.GetNCAttributeDatas02(attributeId))
            : (GamePara.uiinfo02, GamePara.GetAttributeDatas02(attributeId));
        var name = table[attributeId].GetVal("uiname", "");
        // Cuts the two characters of the ending, so 攻击等级 becomes 攻击.
        skillName.Text = name.EndsWith("等级", StringComparison.Ordinal) ? name[..^2] : name;
        skillTypeIcon.Sprite = SkillTypeInfoDiaLog.IconOf(SkillTypeInfoDiaLog.TypeRow(table[attributeId].GetVal("secondtype", 0)));
        list.ResetChildrenCount(details.Count, () => temp.Create(list));
        // A detail holds no numbers itself: its "value" is the id of the table row to show.
        foreach (var (index, detail) in details.Index())
            list.Child(index).Get<AttributesTemp>()!.Load(table[detail.GetVal("value", 0)], key, lv, showGain: false);
        PopUp(position, .1f);
    }
}
