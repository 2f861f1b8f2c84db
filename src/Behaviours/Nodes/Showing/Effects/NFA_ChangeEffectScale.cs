namespace Keepfall.Game;

/// <summary>Scales an effect until the tree leaves the node, which doesn't stop by itself.</summary>
public sealed class NFA_ChangeEffectScale : NFActionSync
{
    /// <summary>A radius: the effect's scale is multiplied by twice this.</summary>
    [NFReads<float>(Needed = true)] public string changeValue = "";

    /// <summary>Each client has its own effect, so this key isn't shared.</summary>
    [NFReads<FightEffect>(Needed = true)] public string changeEffect = "";

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        SetBBKeys<float>(changeValue);
    }

    public override void MyStart()
    {
        if (Read<FightEffect>(changeEffect).Live() is not { effectActive: true, Transform: var place } effect) return;
        var before = place.LocalScale;
        place.LocalScale *= 2 * Read<float>(changeValue);
        Life.OnEitherEnd(effect.Life, () => place.LocalScale = before);
    }
}
