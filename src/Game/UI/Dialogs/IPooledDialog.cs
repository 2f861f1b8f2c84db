namespace Keepfall.Game;

/// <summary>The non-generic view of <see cref="DialogBase{T}"/>.</summary>
interface IPooledDialog
{
    void Load(bool anim = true, bool sound = true);
}
