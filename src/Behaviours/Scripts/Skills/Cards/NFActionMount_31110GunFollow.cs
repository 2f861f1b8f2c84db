namespace Keepfall.Game;

/// <summary>On a gun's model: passes the firing keys of its animation on.</summary>
public sealed class NFActionMount_31110GunFollow : Component
{
    [Authored]
    public sealed class IndexToTrans
    {
        /// <summary>The number that the animation's key carries. Several muzzles may share one.</summary>
        public int index;

        public Transform trans = null!;
    }

    public IndexToTrans[] indexToTransex = [];

    public event QelEvent<int>? OnAttack;

    public void TriggerAttack(int i) => OnAttack?.Invoke(i);
}
