using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Hands out the fight's effects by name and takes them back into a pool when they end.</summary>
public sealed class EffectManager : QelSingleton<EffectManager>
{
    // The effects that code names. The content build checks that each exists.
    public const string E_CBXC_fx = "CBXC_fx";
    public const string E_CB_Tail_fx = "CB_Tail_fx";
    public const string E_JS_30066_show = "JS_30066_show";
    public const string E_sunFish = "sunFish";
    public const string E_JS_30066_over = "JS_30066_buff";
    public const string E_45110_Magic_Over = "45110_Magic_Over";
    public const string E_45120_Magic_Over = "45120_Magic_Over";
    public const string E_XYXG_fx = "XYXG_fx";
    public const string E_JS_20000_show = "JS_20000_show";
    public const string E_Hero_thump_gethit = "Hero_thump_gethit";
    public const string E_Hero_ExplosiveArmor_gethit = "Hero_ExplosiveArmor_gethit";

    /// <summary>Upper limit of live fire-and-forget effects at a good frame rate.</summary>
    public const int MAX_NO_RET_EFF_COUNT = 50;

    /// <summary>Seconds after which the idle instances of an effect are freed.</summary>
    const float IdleTime = 3;

    const string CreationBundle = "createanima";

    /// <summary>Scales that limit, from 0 to 1; the fight clock lowers it when frames take long.</summary>
    public static float MAX_NO_RET_EFF_COUNT_RATE = 1;

    /// <summary>Inactive templates by name and skin suffix; null where the bundle has none.</summary>
    readonly Dictionary<string, FightEffect?> effects = [];

    readonly Dictionary<string, List<EffectLimit>> effectLimits = [];
    readonly List<FightEffect> noRetEffects = [];
    readonly HashSet<string> reportedMissing = [];
    QelPool<FightEffect> effectPool = null!;
    SceneObject? shelf;

    /// <summary>Live fire-and-forget effects. Those that vanished with the unit they lie on raise no end event and don't count.</summary>
    public int nowNoRetEffCount
    {
        get
        {
            noRetEffects.RemoveAll(static effect => !effect.Running);
            return noRetEffects.Count;
        }
    }

    /// <summary>Starts an effect; null, with one warning for each name, when it doesn't exist.</summary>
    /// <param name="parent">Defaults to the fight's transform.</param>
    /// <param name="suffix">The skin suffix of the unit that it belongs to; the plain effect stands in for a missing variant.</param>
    public FightEffect? CreateEffect(string name, Vector3 position, Quaternion rotation, Transform? parent = null, string? suffix = "")
    {
        if (Take(name, suffix) is not { } effect) return null;
        if (effect.Get<EffectLimit>() is { } limit)
        {
            if (!effectLimits.TryGetValue(name, out var same)) effectLimits.Add(name, same = []);
            limit.Join(same, position);
        }
        Start(effect, position, rotation, parent);
        return effect;
    }

    /// <summary>Starts a fire-and-forget effect. It is skipped while too many are alive.</summary>
    public void CreateEffectNoRet(string name, Vector3 position, Quaternion rotation, Transform? parent = null, string? suffix = "")
    {
        if (MAX_NO_RET_EFF_COUNT * MAX_NO_RET_EFF_COUNT_RATE <= nowNoRetEffCount || Take(name, suffix) is not { } effect) return;
        effect.Get<EffectLimit>()?.Show();
        noRetEffects.Add(effect);
        Start(effect, position, rotation, parent);
    }

    /// <summary>Starts a creation animation. These are not pooled: each is destroyed when it ends.</summary>
    /// <param name="canNull">A missing one is not logged.</param>
    public FightEffect? CreateCreateEffect(
        string name, Vector3 position, Quaternion rotation, Transform? parent, bool inverted = false, bool canNull = false, string? skin = null)
    {
        if ((Creation(name + skin) ?? Creation(name)) is not { } template)
        {
            if (!canNull) Log.Error($"资源加载不到:{CreationBundle}/{CreationBundle}/{name}");
            return null;
        }
        var made = template.Create(parent?.Object);
        made.Name = name;
        made.Transform.Position = position;
        made.Transform.Rotation = rotation;
        var effect = made.GetOrAdd<FightEffect>();
        effect.OnMyDestroy += static ended => ended.Object.Destroy();
        if (inverted) effect.MyStartInverted();
        else effect.MyStart();
        return effect;

        static Template? Creation(string name) => Assets.Load<Template>(CreationBundle, CreationBundle, name, canNull: true);
    }

    /// <summary>Builds the templates of all effects that a fight needs, so that none is read while it runs.</summary>
    public MyLoadAsync Load(NFAssetInfoGroup group)
    {
        var handle = new MyLoadAsync { msg = "正在准备烟花" };
        StartRoutine(LoadTask(handle, group));
        return handle;
    }

    /// <summary>Destroys all templates and idle instances.</summary>
    public void Clear()
    {
        Object.ClearChildren();
        shelf = null;
        effectPool.Clear();
        effects.Clear();
    }

    /// <summary>Destroys the idle instances of one effect.</summary>
    public void DisposeItem(string name) => effectPool.DisposeItem(name);

    protected override void OnWake()
    {
        base.OnWake();
        effectPool = new(EffectPool_Create, static (_, effect) => effect.Object.Active = true, EffectPool_Retrieve, IdleTime, this);
    }

    static Template? Asset(string name) => Assets.Load<Template>("feffects", "effects", name, canNull: true);

    IEnumerator LoadTask(MyLoadAsync handle, NFAssetInfoGroup group)
    {
        Clear();
        foreach (var needed in group.all[NFAssetType.Effects].Values)
        {
            foreach (var suffix in needed.skinSuffixes)
            {
                var key = needed.id + suffix;
                if (!effects.ContainsKey(key) && (Asset(key) ?? Asset(needed.id)) is { } asset) AddToDict(key, asset);
            }
        }
        yield return null;
        handle.progress = 1;
        handle.isDone = true;
    }

    FightEffect? Take(string name, string? suffix)
    {
        var effect = (suffix.IsNullOrEmpty() ? null : effectPool.Get(name + suffix)) ?? effectPool.Get(name);
        if (effect is null && name != "" && reportedMissing.Add(name)) Log.Warning($"资源加载不到:feffects/effects/{name}");
        return effect;
    }

    static void Start(FightEffect effect, Vector3 position, Quaternion rotation, Transform? parent)
    {
        effect.Object.SetParent((parent ?? NFFight.current?.Transform)?.Object);
        effect.Transform.Position = position;
        effect.Transform.Rotation = rotation;
        effect.Transform.LocalScale = Vector3.One;
        effect.MyStart();
    }

    FightEffect? AddToDict(string key, Template? asset)
    {
        if (asset is null) return effects[key] = null;
        // Below an inactive object the template never wakes.
        shelf ??= new("Templates", new Transform(), Object, active: false);
        var copy = asset.Create(shelf);
        Pictures.Preload(copy);
        copy.Name = key;
        copy.Active = false;
        DetailOfParticleDestory(copy);
        return effects[key] = copy.Get<FightEffect>() ?? copy.Add<ParticleEffect>();
    }

    /// <summary>Weaker devices lose the children named "h_...", the weakest also those named "m_...".</summary>
    static void DetailOfParticleDestory(SceneObject template)
    {
        var level = (DeviceLevel)DeviceHelper.GetDeviceLevel();
        if (level is not (DeviceLevel.Middle or DeviceLevel.Low)) return;
        foreach (var child in template.Children.ToArray())
            if (child.Name is ['h' or 'H', '_', ..] || level == DeviceLevel.Low && child.Name is ['m' or 'M', '_', ..]) child.DestroyNow();
    }

    FightEffect? EffectPool_Create(string key)
    {
        if (!effects.TryGetValue(key, out var template)) template = AddToDict(key, Asset(key));
        var effect = template?.Object.Copy(Object).Get<FightEffect>();
        effect?.OnMyDestroy += EffectPool_Destroy;
        return effect;
    }

    void EffectPool_Destroy(FightEffect effect)
    {
        noRetEffects.Remove(effect);
        if (this.IsLive()) effectPool.MyDestory(effect, effect.Name);
    }

    void EffectPool_Retrieve(string key, FightEffect effect)
    {
        effect.Object.Active = false;
        effect.Object.SetParent(Object);
        effect.Get<EffectLimit>()?.Leave();
    }
}
