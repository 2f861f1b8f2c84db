using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the fight's effects by name and takes them back when they end, to use them again.</summary>
public sealed class EffectManager : QelSingleton<EffectManager>
{
    const float IdleTime = 3;

    /// <summary>How many fire-and-forget effects may be alive at once when all runs smoothly.</summary>
    public const int MAX_NO_RET_EFF_COUNT = 50;

    /// <summary>The share of them that is allowed now; the fight clock lowers it when frames take long.</summary>
    public static float MAX_NO_RET_EFF_COUNT_RATE = 1;

    readonly Dictionary<string, List<EffectLimit>> effectLimits = [];
    readonly HashSet<FightEffect> unwatched = [];
    QelPool<FightEffect> effectPool = null!;

    /// <summary>Starts an effect; null when there is none of that name.</summary>
    /// <param name="parent">What it goes along with.</param>
    /// <param name="suffix">The look of the unit that it belongs to, for effects that have their own.</param>
    public FightEffect? CreateEffect(string name, Vector3 position, Quaternion rotation, Transform? parent = null, string suffix = "")
    {
        if (Take(name, suffix) is not { } effect) return null;
        if (effect.Get<EffectLimit>() is { } limit) Limit(name, limit, position);
        Place(effect, position, rotation, parent);
        return effect;
    }

    /// <summary>Starts an effect that nobody stops. When too many are alive it is left out.</summary>
    public void CreateEffectNoRet(string name, Vector3 position, Quaternion rotation, Transform? parent = null, string suffix = "")
    {
        // Some go with the unit that they lie on, without an end.
        unwatched.RemoveWhere(static effect => effect.Destroyed);
        if (MAX_NO_RET_EFF_COUNT * MAX_NO_RET_EFF_COUNT_RATE <= unwatched.Count || Take(name, suffix) is not { } effect) return;
        unwatched.Add(effect);
        Place(effect, position, rotation, parent);
    }

    /// <summary>Destroys all effects that wait to be used again.</summary>
    public void Clear()
    {
        foreach (var child in Object.Children.ToArray()) child.Destroy();
        effectPool.Clear();
    }

    protected override void OnWake()
    {
        base.OnWake();
        effectPool = new(EffectPool_Create, EffectPool_Init, EffectPool_Retrieve, IdleTime, this);
    }

    FightEffect? Take(string name, string suffix) => (suffix.Length > 0 ? effectPool.Get(name + suffix) : null) ?? effectPool.Get(name);

    void Limit(string name, EffectLimit limit, Vector3 position)
    {
        if (!effectLimits.TryGetValue(name, out var same)) effectLimits.Add(name, same = []);
        same.RemoveAll(static other => other.Destroyed);
        limit.SetShown(same.Count(other => other.show && other.IsNear(position)) < limit.maxCount);
        same.Add(limit);
    }

    static void Place(FightEffect effect, Vector3 position, Quaternion rotation, Transform? parent)
    {
        effect.Object.SetParent((parent ?? NFFight.current?.Transform)?.Object, keepWorld: true);
        (effect.Transform.Position, effect.Transform.Rotation, effect.Transform.LocalScale) = (position, rotation, Vector3.One);
    }

    FightEffect? EffectPool_Create(string key)
    {
        if (Assets.Load<Template>("feffects", "effects", key, canNull: true) is not { } template) return null;
        var made = template.Create(Object);
        made.Name = key;
        var effect = made.Get<FightEffect>() ?? made.Add<ParticleEffect>();
        effect.OnMyDestroy += ended =>
        {
            unwatched.Remove(ended);
            effectPool.MyDestory(ended, ended.Name);
        };
        return effect;
    }

    static void EffectPool_Init(string key, FightEffect effect)
    {
        effect.Transform.LocalScale = Vector3.One;
        effect.Object.Active = true;
        effect.MyStart();
    }

    void EffectPool_Retrieve(string key, FightEffect effect)
    {
        effect.Object.Active = false;
        effect.Object.SetParent(Object, keepWorld: true);
        if (effect.Get<EffectLimit>() is { } limit && effectLimits.TryGetValue(key, out var same)) same.Remove(limit);
    }
}
