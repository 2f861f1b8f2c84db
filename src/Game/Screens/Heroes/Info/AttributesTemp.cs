using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>One attribute of a skill or castle part, with what the next level adds.</summary>
public sealed class AttributesTemp : Component
{
    public Image icon = null!;
    public Label attriburteName = null!, attriburteValue = null!, attriburteUpValue = null!;
    public Button secondDialogBtn = null!;
    public SceneObject showNextDataBg = null!;

    /// <summary>Light that runs over a growing value. It ends at the row's edges.</summary>
    public SceneObject effparent = null!;

    public event QelEvent<AttributesTemp>? OnClickSecondBtn;

    public int attributeId { get; private set; }

    public void Load(Hashtable row, string key, int lv, bool showGain)
    {
        var values = new AttributeValues(row, key);
        attributeId = row.GetVal("id", 0);
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, row.GetVal("icon", "") is { Length: > 0 } picture ? picture : "等级", canNull: true);
        attriburteName.Text = row.GetVal("uiname", "");
        attriburteValue.Text = values.Text(lv);
        var gain = showGain ? values.Gain(lv) : "";
        attriburteUpValue.Text = gain == "" ? "" : gain + "\n<size=12>(升级后)</size>";
        showNextDataBg.Active = effparent.Active = gain != "";
        if (gain != "" && effparent.ChildCount == 0) ZResTool.ShowEffect("uiH_sj03_fx", effparent);
        secondDialogBtn.Object.Active = row.GetVal("valuetype", 0) == AttributeValues.HasDetails;
    }

    /// <summary>Hides the row. The tween fades it in, counts from the value at a level to that at the next, and lets the gain fly in.</summary>
    public Tween PlayAnim(AttributeValues values, int lv)
    {
        var (group, gain) = (Get<CanvasGroup>()!, attriburteUpValue.Object.Rect);
        var place = gain.AnchoredPosition;
        var (from, to) = (values.Number(lv) ?? 0, values.Number(lv + 1) ?? 0);
        attriburteUpValue.Text = values.Gain(lv);
        group.Alpha = 0;
        gain.LocalScale = Vector3.Zero;
        gain.AnchoredPosition = place with { X = -100 };
        return Tween.InOrder(
            Tween.Together(
                group.Tween(Prop.GroupAlpha, 1, .3f).WhenStarted(static () => ZSoundTool.PlaySound(ZSoundTool.S_Attribute_change)),
                Tween.Value(() => from, Count, to, .5f)),
            Tween.Together(gain.Tween(Prop.Zoom, 1, .2f), gain.Tween(Prop.Anchored, place, .2f).With(Ease.CircOut)));

        void Count(float value) => attriburteValue.Live()?.Text = values.Format(float.IsInteger(from) && float.IsInteger(to) ? MathF.Round(value) : value);
    }

    protected override void OnWake() => secondDialogBtn.AddListener(() => OnClickSecondBtn?.Invoke(this));
}
