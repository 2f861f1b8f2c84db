using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero or skill that earns a bonus in the two-camp activity. It is marked while the player fights with it.</summary>
public sealed class RecommendItem : Component
{
    const float MarkZoom = 1.2f, MarkTime = .3f;

    static readonly Color plainText = Color.Parse("#010101"), plainOutline = Color.Parse("#92adb6"), markedOutline = Color.Parse("#43565c");

    public Image selected = null!, head = null!, skill = null!;
    public Label addText = null!;
    public Button btn = null!;
    public Transform selectTip = null!;

    public int id { get; private set; }

    /// <param name="data">"id", and "add": the bonus, 0.15 for 15 %.</param>
    public void Load(Hashtable data)
    {
        id = data.GetVal("id", 0);
        addText.Text = string.Create(CultureInfo.InvariantCulture, $"+{data.GetVal("add", 0f) * 100:0.##}%");
        addText.Color = plainText;
        addText.Outline = plainOutline;
        selected.Object.Active = false;
        selectTip.StopTweens();
        selectTip.LocalScale = new(MarkZoom);

        head.Object.Active = id is >= 100000 and <= 199999;
        skill.Object.Active = id is >= 10000 and <= 99998;
        if (head.Object.Active) head.Sprite = ZResTool.GetToolIcon(id);
        if (skill.Object.Active) skill.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, GamePara.GetSkillConfig(id).GetVal("icon", ""));
        if (ZUserData.instance is not { } player) return;
        if (head.Object.Active && player.GetCurrentFormation().GetVal("roleid", 0) == id) Selected();
        if (skill.Object.Active && IsCarried(id, ZMethodTool.Split(player.GetCurrentRoleSkillsData(), ',', 0))) Selected();
    }

    /// <summary>Every carried skill but the first also counts as the skill that its "modelid" names.</summary>
    public static bool IsCarried(int skill, int[] carried) =>
        carried.Contains(skill) || carried.Skip(1).Any(each => GamePara.GetSkillConfig(each, canNull: true).GetVal("modelid", 0) == skill);

    public void Selected()
    {
        selected.Object.Active = true;
        addText.Color = Color.White;
        addText.Outline = markedOutline;
        selectTip.Tween(Prop.Scale, Vector3.One, MarkTime);
    }

    protected override void OnWake() => btn.AddListener(() => ZUITool.instance?.OpenToolDialog(id, Vector3.Zero));
}
