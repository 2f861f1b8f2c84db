namespace Keepfall.Game;

/// <summary>The effects that a monster or projectile shows.</summary>
public sealed class CreateEffectComponent : TSComponent
{
    public Transform effectPoint = null!;
    public readonly List<EffectCreateData> DataList = [];

    /// <summary>The effects that stay until their owner is gone.</summary>
    public readonly List<TSEntity> ShowEffectList = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        DataList.Clear();
        ShowEffectList.Clear();
        effectPoint = entity.GetTargetPosByType(PosType.Effect);
    }

    /// <param name="data">The effects, separated by |. One without a name is left out.</param>
    public void SetData(string data)
    {
        foreach (var text in data.Split('|'))
            if (text is not ("" or [',', ..])) DataList.Add(new(text));
        if (DataList.Count == 0) entity!.RemoveTsComponent(this);
    }

    /// <inheritdoc cref="EffectCreateData.RenewAction"/>
    public void RenewAction(PlayAnimBaseInfo action)
    {
        foreach (var data in DataList) data.RenewAction(action);
    }

    public void ClearEffect(TSWorld world)
    {
        foreach (var effect in ShowEffectList) world.RemoveEntity(effect);
        ShowEffectList.Clear();
    }
}
