using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the scene objects of entities that are gone, by template.</summary>
public sealed class TSEntityPool : PoolBase<TSEntity>
{
    readonly List<TSEntity> waiting = [];

    /// <summary>Null if there is no such template.</summary>
    public TSEntity? Get(string name, EntityType type, SceneObject parent)
    {
        if (Get<TSEntity>(name, FolderOf(type)) is not { } entity) return null;
        waiting.Remove(entity);
        entity.template = name;
        entity.Object.SetParent(parent);
        return entity;
    }

    public static Template? TemplateOf(string name, EntityType type) => Assets.Load<Template>("entity", FolderOf(type), name, canNull: true);

    public override void Clear()
    {
        foreach (var entity in waiting) entity.Live()?.Object.Destroy();
        waiting.Clear();
        base.Clear();
    }

    protected override TC? CreateComponent<TC>(ReadOnlySpan<object> datas) where TC : class =>
        Assets.Load<Template>("entity", (string)datas[1], (string)datas[0], canNull: true)?.Create(NFFight.current?.Object).Get<TC>();

    protected override object RecycleComponent(TSEntity entity)
    {
        // Its death show ends a step after the world has let go of it, and until then it couldn't be started again.
        if (entity.Get<NFUnit>() is { Active: true } unit) unit.TrueStop(isSelf: true);
        entity.Object.SetParent(NFFight.current?.Object);
        entity.Object.Active = false;
        entity.Transform.LocalRotation = Quaternion.Identity;
        waiting.Add(entity);
        return entity.template;
    }

    static string FolderOf(EntityType type) => type switch
    {
        EntityType.Monster => "monster",
        EntityType.Summon => "summon",
        EntityType.Effect => "effect",
        EntityType.HpSlider => "hpslider",
        _ => "function",
    };
}
