namespace Keepfall.Game;

/// <summary>The glacier giant's rig, which winds up slowly for its great blow.</summary>
[Needs(SlowMotion)]
public sealed class PVEEnemy45040AnimControl : PVEEnemyDestroyAnim
{
    const string SlowMotion = "动画开始";
    const float SlowSpeed = .1f;

    protected override void Begin() => EachStep(() => anim?.Speed = Need<bool>(SlowMotion) ? SlowSpeed : 1);

    protected override void End() => anim?.Speed = 1;
}
