using System.Collections;

namespace Keepfall.Game;

/// <summary>One attribute of a skill or castle part, with what the next level adds.</summary>
public sealed class AttributesTemp : Component
{
    public Image icon = null!;
    public Label attriburteName = null!, attriburteValue = null!, attriburteUpValue = null!;
    public Button secondDialogBtn = null!;

    public event QelEvent<AttributesTemp>? OnClickSecondBtn;

    public int attributeId { get; private set; }

    public void Load(Hashtable row, string key, int lv, bool showGain)
    {
        var values = new AttributeValues(row, key);
        attributeId = row.GetVal("id", 0);
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, row.GetVal("icon", ""), canNull: true) ?? icon.Sprite;
        attriburteName.Text = row.GetVal("uiname", "");
        attriburteValue.Text = values.Text(lv);
        attriburteUpValue.Text = showGain ? values.Gain(lv) : "";
        secondDialogBtn.Object.Active = row.GetVal("valuetype", 0) == AttributeValues.HasDetails;
    }

    /// <summary>Counts from the value at a level to that at the next.</summary>
    public Tween CountUp(AttributeValues values, int lv) =>
        Tween.Value(() => values.Number(lv) ?? 0, value => attriburteValue.Live()?.Text = values.Format(value), values.Number(lv + 1) ?? 0, .5f);

    protected override void OnWake() => secondDialogBtn.AddListener(() => OnClickSecondBtn?.Invoke(this));
}
