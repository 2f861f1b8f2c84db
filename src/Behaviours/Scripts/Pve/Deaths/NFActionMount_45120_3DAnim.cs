namespace Keepfall.Game;

/// <summary>The death of the fire demon's ember form.</summary>
public sealed class NFActionMount_45120_3DAnim : AnimatorDeath
{
    public float dieTime = 1.5f;

    protected override float Seconds => dieTime;

    public override void Init()
    {
        anim?.Set("attack2ing", false);
        base.Init();
    }
}
