namespace Keepfall.Game;

/// <summary>A slot for a picked skill.</summary>
public sealed class DBallBPUserSkillItem : Component
{
    public Image icon = null!, frame = null!;
    public SceneObject highlightBg = null!;

    /// <summary>The icon of an empty slot.</summary>
    public Sprite noSkillIcon = null!;

    /// <summary>0 while it is empty.</summary>
    [RunTime] public int currentSkill { get; private set; }

    public void Load(int skillId)
    {
        if (skillId == currentSkill) return;
        currentSkill = skillId;
        highlightBg.Active = frame.Object.Active = skillId != 0;
        icon.Sprite = skillId == 0 ? noSkillIcon : ZResTool.GetToolIcon(skillId, frame, changeQuality: true);
        if (skillId != 0) ZSoundTool.PlaySound("Btn_ChangeSkill1");
    }
}
