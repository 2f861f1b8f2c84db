namespace Keepfall.Game;

/// <summary>The skills of a monster.</summary>
public sealed class DoubleHitComponent : TSComponent
{
    public readonly List<DoubleHitData> doubleHitList = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        doubleHitList.Clear();
    }

    /// <param name="skillInfo">The skills, separated by |; one of the kind 0 only keeps its place.</param>
    public void SetData(string skillInfo)
    {
        var skills = skillInfo.Split('|');
        for (var i = 0; i < skills.Length; i++)
            if (skills[i].Split(':') is not ["0", ..]) doubleHitList.Add(new(skills[i], entity!, i));
    }
}
