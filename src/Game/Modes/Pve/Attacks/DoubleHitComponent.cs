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

    /// <param name="skillInfo">The skills, separated by |.</param>
    public void SetData(string skillInfo)
    {
        foreach (var text in skillInfo.Split('|')) doubleHitList.Add(new(text, entity!, doubleHitList.Count));
    }
}
