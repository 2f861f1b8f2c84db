using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Pools the units of one class: hands them out positioned, and takes them back when they are destroyed. The caller calls <c>Init</c> and
/// <c>MyStart</c>.
/// </summary>
/// <typeparam name="M">The manager's own class.</typeparam>
public abstract class NFUnitManager<T, M> : QelSingleton<M> where T : NFUnit where M : NFUnitManager<T, M>
{
    const float IdleTime = 10;

    /// <summary>Default position, far above the fight.</summary>
    static readonly Vector3 nowhere = new(0, 3000, 0);

    /// <summary>Templates by unit id plus skin suffix; null when loading failed.</summary>
    readonly Dictionary<string, Template?> dict = [];

    QelPool<T> pool = null!;

    /// <summary>Raised when one of this manager's units starts.</summary>
    public event QelEvent<T>? OnUnitStart;

    /// <summary>Text for the loading screen.</summary>
    public abstract string showName { get; }

    /// <summary>
    /// Takes a unit from the pool; null when its template can't be loaded. Of the position and rotation arguments, the first given of each wins.
    /// </summary>
    /// <param name="parent">Defaults to the fight.</param>
    /// <param name="right">The unit's facing direction in world space.</param>
    public T? GetUnit2(
        string id, string skinSuffix = "", Transform? parent = null, Vector3? pos = null, Vector3? localPos = null, float? localScaleRate = null,
        Vector3? right = null, Vector3? localEulerAngles = null, Quaternion? localRotation = null, Quaternion? rotation = null)
    {
        if (LoadSimple(id, skinSuffix) is null || pool.Get(id + skinSuffix) is not { } unit) return null;
        parent ??= NFFight.current?.Transform;
        unit.Object.SetParent(parent?.Object);
        var place = unit.Transform;
        place.Position = pos ?? (localPos is { } local ? parent?.PointToWorld(local) ?? local : nowhere);
        if (right is { } direction) place.Right = direction;
        else if (localEulerAngles is { } angles) place.LocalAngles = angles;
        else if (localRotation is { } turn) place.LocalRotation = turn;
        else place.Rotation = rotation ?? Quaternion.Identity;
        place.LocalScale = new(localScaleRate ?? 1);
        unit.posInfos.Update(unit, forced: true);
        return unit;
    }

    /// <summary>Whether there is a template of exactly that name.</summary>
    public bool HasUnit(string id) => dict.GetValueOrDefault(id) is not null;

    /// <summary>Preloads the fight's templates for this class of unit.</summary>
    public MyLoadAsync Load(NFAssetInfoGroup myGroup)
    {
        var progress = new MyLoadAsync();
        StartRoutine(LoadTask(progress, myGroup));
        return progress;
    }

    /// <summary>Loads and caches a unit's template, checking its row, model and extension. A failure is logged once and gives null.</summary>
    public Template? LoadSimple(string id, string skinSuffix)
    {
        var key = id + skinSuffix;
        if (dict.TryGetValue(key, out var known)) return known;
        try
        {
            return dict[key] = Find(id, skinSuffix);
        }
        catch (Exception e)
        {
            var row = GamePara.GetNFConfig(NFUnit.GetAssetType(typeof(T)), id, canNull: true);
            Log.Error($"该单位({key}:{row.GetVal("model", "")})配置有问题!{e.Message}");
            return dict[key] = null;
        }
    }

    /// <summary>Empties the pool.</summary>
    public void Clear() => pool.Clear();

    /// <summary>Destroys the idle units of one kind.</summary>
    public void DisposeItem(string id) => pool.DisposeItem(id);

    protected override void OnWake()
    {
        base.OnWake();
        pool = new(Pool_Create, Pool_Init, Pool_Retrieve, IdleTime, this);
    }

    /// <summary>Whether this manager preloads the row. Some managers share a table.</summary>
    protected virtual bool Keeps(Hashtable row) => true;

    protected virtual string LoadMessage(int done, int total) => $"{showName}({done}/{total})";

    IEnumerator LoadTask(MyLoadAsync myAsync, NFAssetInfoGroup myGroup)
    {
        const int TemplatesPerFrame = 10;
        var kind = NFUnit.GetAssetType(typeof(T));
        var assets = myGroup.all[kind].Values.Where(asset => GamePara.GetNFConfig(kind, asset.id, canNull: true) is not { } row || Keeps(row)).ToArray();
        for (var done = 0; done < assets.Length; done++)
        {
            if (done % TemplatesPerFrame == 0)
            {
                myAsync.progress = (float)done / assets.Length;
                myAsync.msg = LoadMessage(done, assets.Length);
                yield return null;
            }
            foreach (var skinSuffix in assets[done].skinSuffixes) LoadSimple(assets[done].id, skinSuffix);
        }
        myAsync.progress = 1;
        myAsync.isDone = true;
    }

    static Template Find(string id, string skinSuffix)
    {
        var kind = NFUnit.GetAssetType(typeof(T));
        var row = GamePara.GetNFConfig(kind, id, canNull: true) ?? throw new QelException($"没有配置信息:{kind}");
        var model = row.GetVal("model", "")!;
        var template = NFModelManager.LoadSimple(model, skinSuffix) ?? throw new QelException($"没有模型:{model}");
        if (template.Prototype.Get<T>() is null) throw new QelException($"模型({model})没有{typeof(T).Name}");
        NFUnit.ExtensionOf(row);
        return template;
    }

    T? Pool_Create(string key)
    {
        var unit = dict[key]!.Create(NFFight.current?.Object).Get<T>()!;
        unit.OnTrueMyDestory += _ => Pool_MyDestroy(key, unit);
        unit.OnMyStart += started => OnUnitStart?.Invoke((T)started);
        return unit;
    }

    static void Pool_Init(string key, T unit) => unit.Object.Active = true;

    static void Pool_Retrieve(string key, T unit)
    {
        unit.Object.Active = false;
        if (FightPool.current is { } waiting) unit.Object.SetParent(waiting.Object);
    }

    void Pool_MyDestroy(string key, T unit)
    {
        if (unit.ComponentDestroyed) return;
        // Castle parts in the castle challenge are never reused.
        if (unit is NFServant { isCastle: true } && NFFight.current is { fightType: GamePara.FIGHT_TYPE_CASTLE_CORE }) unit.Object.Destroy();
        else pool.MyDestory(unit, key);
    }
}
