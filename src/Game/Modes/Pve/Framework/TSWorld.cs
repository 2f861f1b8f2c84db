using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A world of entities within a fight. Each step of the fight clock is a tick, in which its systems run in the order in which they were added. What
/// they create and remove meanwhile joins and leaves at the end of the tick.
/// </summary>
public abstract class TSWorld
{
    /// <summary>Seconds of a tick.</summary>
    public const float baseUpdateTime = QelFixedUpdateManager.StepLength;

    static TSComponentPool? componentPool;
    static TSEntityPool? entityPool;

    /// <summary>The living entities.</summary>
    public readonly List<TSEntity> _EntityList = [];

    readonly List<TSEntity> _AddEntityList = [], _RemoveEntityList = [];
    readonly List<TSSystem> _SystemList = [];

    int entityId;
    QelRoutine? _timeTask;

    static TSComponentPool _componentPool => componentPool ??= new();

    static TSEntityPool _entityPool => entityPool ??= new();

    /// <summary>The open world.</summary>
    public static TSWorld? current { get; private set; }

    /// <summary>Seconds for which the world has run. It is the clock of its systems.</summary>
    public float recordRunTime { get; private set; }

    /// <summary>Holds the ticks back.</summary>
    public bool isStop { get; protected set; }

    /// <summary>The world is closed.</summary>
    public bool isBreak { get; private set; } = true;

    /// <summary>Starts the ticks, which end with their owner.</summary>
    public void Open(Component owner)
    {
        // A fight that was left while it loaded never closed it.
        Close();
        current = this;
        _componentPool.StopTimeRecycle();
        isStop = isBreak = false;
        recordRunTime = 0;
        Init();
        if (_SystemList.Count == 0) CreateSystem();
        CreateSpecialEntity();
        _timeTask = owner.StartQelTask(Ticks());
    }

    public virtual void Close()
    {
        if (isBreak) return;
        isBreak = true;
        current = null;
        _timeTask?.Stop();
        entityId = 0;
        foreach (var entities in (List<TSEntity>[])[_EntityList, _AddEntityList, _RemoveEntityList])
        {
            foreach (var entity in entities) entity.RecycleAllComponent();
            entities.Clear();
        }
        // A fight that follows soon takes the components over.
        _componentPool.TimeRecycle();
        _entityPool.Clear();
    }

    /// <summary>Makes an entity of the template of that name and skin, or else of the name alone. Null if there is neither.</summary>
    /// <param name="parent">Without one it goes where the world puts that type.</param>
    public TSEntity? CreateEntity(string name, string skin, EntityType type, SceneObject? parent = null)
    {
        parent ??= GetEntityParentByType(type);
        var entity = (skin.Length > 0 ? _entityPool.Get(name + skin, type, parent) : null) ?? _entityPool.Get(name, type, parent);
        if (entity is null) return null;
        entity.Load(++entityId, name);
        _AddEntityList.Add(entity);
        return entity;
    }

    public void RemoveEntity(TSEntity entity)
    {
        entity.RecycleAllComponent();
        if (_EntityList.Remove(entity) || _AddEntityList.Remove(entity)) _RemoveEntityList.Add(entity);
    }

    /// <summary>A component that only the entity of the level has.</summary>
    public T? Find<T>() where T : TSComponent
    {
        foreach (var entity in _EntityList)
            if (entity.GetTsComponent<T>() is { } component) return component;
        return null;
    }

    /// <summary>The component of that type of each entity that has one.</summary>
    /// <param name="findBase">Includes those of derived types.</param>
    public List<T> GetTargetTypeComponents<T>(bool findBase = false) where T : TSComponent
    {
        List<T> found = [];
        GetTargetTypeComponents(found, findBase);
        return found;
    }

    public void GetTargetTypeComponents<T>(List<T> into, bool findBase = false) where T : TSComponent
    {
        into.Clear();
        foreach (var entity in _EntityList)
            if (entity.GetTsComponent<T>(findBase: findBase) is { } component) into.Add(component);
    }

    public static T GetComponent<T>() where T : TSComponent => _componentPool.Get<T>(typeof(T))!;

    public static void RecycleComponent(TSComponent component) => _componentPool.Recycle(component);

    /// <summary>The world's system of that type; a new one, last in the order, if there is none yet.</summary>
    protected T AddSystem<T>() where T : TSSystem, new()
    {
        foreach (var known in _SystemList)
            if (known is T same) return same;
        var system = new T { world = this };
        _SystemList.Add(system);
        return system;
    }

    protected virtual void Init() { }

    /// <summary>Adds the systems and listens to their events. They stay for the next opening.</summary>
    protected abstract void CreateSystem();

    protected abstract void CreateSpecialEntity();

    protected abstract SceneObject GetEntityParentByType(EntityType type);

    IEnumerator Ticks()
    {
        while (true)
        {
            yield return null;
            if (isStop) continue;
            recordRunTime += baseUpdateTime;
            foreach (var system in _SystemList)
            {
                if (isBreak) yield break;
                system.Update();
            }
            LateUpdate();
        }
    }

    void LateUpdate()
    {
        foreach (var entity in _EntityList) entity.LateUpdateComponent();
        foreach (var entity in _RemoveEntityList) _entityPool.Recycle(entity);
        _EntityList.AddRange(_AddEntityList);
        _AddEntityList.Clear();
        _RemoveEntityList.Clear();
    }
}
