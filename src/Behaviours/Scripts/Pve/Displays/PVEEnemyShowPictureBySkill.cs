namespace Keepfall.Game;

/// <summary>Empties the slots of an enemy's rig that show skills which it hasn't got.</summary>
public sealed class PVEEnemyShowPictureBySkill : SkillLook
{
    [Authored]
    public sealed class DataClass
    {
        public int skillId;
        public string[] showPictureName = [];
    }

    public DataClass[] dataClass = [];

    /// <summary>The slots that may be emptied.</summary>
    public string[] allHideSlots = [];

    protected override void ShowSkills()
    {
        var shown = dataClass.Where(data => Has(data.skillId)).SelectMany(static data => data.showPictureName).ToHashSet();
        foreach (var name in allHideSlots)
            if (!shown.Contains(name)) rig?.Slot(name)?.Attachment = null;
    }
}
