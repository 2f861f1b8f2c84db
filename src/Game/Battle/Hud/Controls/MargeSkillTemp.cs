/*
 * Fills a skill card on loading, passes on its clicks unless it is equipped, and flies it to a
 * target and back with its button off.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A card on the merge panel.</summary>
public sealed class MargeSkillTemp : Component
{
    public SkillFace face = null!;
    public Label skillLvLabel = null!;
    public Button button = null!;
    public CanvasGroup group = null!;
    public SceneObject equipTip = null!;

    [RunTime] public int skillId;

    public event QelEvent<MargeSkillTemp>? OnClick;

    public void Load(int skillId)
    {
        this.skillId = skillId;
        if (SkillItem.IsEmpty(skillId))
        {
            // An id of 0 or 10000 removes the card itself, so callers can't count on it after
            // loading.
            Object.Destroy();
            return;
        }
        var row = GamePara.GetSkillConfig(skillId);
        var quality = row.GetVal("quality", 0);
        var player = ZUserData.instance!;
        // In a trophy fight the level depends on quality alone; otherwise it is the player's own
        // for this skill. A missing entry gives 0.
        var level = player.fightType == GamePara.FIGHT_TYPE_TROPHY
            ? GamePara.championshipsSkillQualityGrade.GetValueOrDefault(quality)
            : player.GetUserMargeInfo(skillId).GetVal("skilllv", 0);
        face.Show(row.GetVal("icon", ""), row.GetVal("name", ""), quality, row.GetVal("cost", 0));
        skillLvLabel.Text = $"{level}级";
        skillLvLabel.Color = ZResTool.GetQualityColor(quality);
    }

    public void OnClickBtn()
    {
        // The tip doubles as the equipped flag.
        if (!equipTip.Active) OnClick?.Invoke(this);
    }

    /// <summary>An equipped card is dimmed and takes no clicks.</summary>
    public void SetEquipment(bool equip)
    {
        group.Alpha = equip ? .3f : 1;
        equipTip.Active = equip;
    }

    /// <summary>Flies to a world position; after the callback it is back in its place.</summary>
    public void MoveAnim(Vector3 position, Action? callback)
    {
        // Read before the tween moves the card, so a new flight must wait until the last has
        // ended.
        var home = Transform.LocalPosition;
        SetFlying(true);
        Transform.Tween(Prop.Scale, new(1.2f), .15f).With(Ease.BackOut);
        Transform.Tween(Prop.Position, position, .2f).WhenDone(() =>
        {
            // Runs while the card is still enlarged at the target. The scaling ends at .15 of .2
            // seconds, so it can't undo the reset below.
            callback?.Invoke();
            Transform.LocalScale = Vector3.One;
            Transform.LocalPosition = home;
            SetFlying(false);
        });
    }

    protected override void OnWake() => button.Clicked += OnClickBtn;

    void SetFlying(bool flying) => button.Interactable = face.skillName.Object.Active = !flying;
}
