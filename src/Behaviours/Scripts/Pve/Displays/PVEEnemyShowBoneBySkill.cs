using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the parts of an enemy that belong to its skills, hides the others, and tints it by its heaviest skill.</summary>
public sealed class PVEEnemyShowBoneBySkill : SkillLook
{
    [Authored]
    public sealed class DataClass
    {
        public int skillId;
        public SceneObject[] showBoneTrans = [];
        public Color addColor;
        public float weight;
    }

    public DataClass[] dataClasses = [];

    /// <summary>The parts that may be hidden.</summary>
    public SceneObject[] allHideBones = [];

    protected override void ShowSkills()
    {
        var own = dataClasses.Where(data => Has(data.skillId)).ToList();
        foreach (var bone in allHideBones) bone.Transform.LocalScale = own.Exists(data => data.showBoneTrans.Contains(bone)) ? Vector3.One : Vector3.Zero;
        if (own.MaxBy(static data => data.weight) is { } heaviest) Object.FindBelow<AddColorControl>()?.BackColor = heaviest.addColor;
    }
}
