namespace Keepfall.Game;

/// <summary>Values of a skill that a template keeps for other components.</summary>
public class SkillUIDataBase : Component
{
    public string skillName = "";
    public int quality, cost;

    /// <summary>Does nothing unless a subclass fills the values.</summary>
    public virtual void Load(int skillId)
    {
    }
}
