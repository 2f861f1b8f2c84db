namespace Keepfall.Game;

/// <summary>What all <see cref="DialogBase{T}"/> have in common.</summary>
interface IPooledDialog
{
    void Load(bool anim = true, bool sound = true);
}
