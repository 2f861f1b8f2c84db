using System.Numerics;

namespace Keepfall.Game;

/// <summary>Holds a pooled effect and drops the reference when the effect ends, so that it never moves or stops a reused one.</summary>
/// <param name="name">Empty for none.</param>
/// <param name="listedIn">A list that holds the effect while it plays.</param>
sealed class HeldEffect(string? name, List<FightEffect>? listedIn)
{
    public FightEffect? Effect { get; private set; }

    /// <summary>Does nothing if the effect is already playing.</summary>
    public void Start(Vector3 position, Transform parent)
    {
        if (Effect is not null || name.IsNullOrEmpty()) return;
        Effect = EffectManager.current?.CreateEffect(name, position, Quaternion.Identity, parent);
        if (Effect is null) return;
        listedIn?.Add(Effect);
        Effect.OnMyDestroy += Forget;
    }

    public void Stop()
    {
        if (Effect is not { } effect) return;
        Forget(effect);
        effect.Live()?.MyStop();
    }

    void Forget(FightEffect effect)
    {
        effect.OnMyDestroy -= Forget;
        listedIn?.Remove(effect);
        Effect = null;
    }
}
