/*
 * Waits until a unit with a BoomAttackComponent is dead, lets waitTime pass if it has a death
 * animation, then strikes once around boomTransform.
 */
namespace Keepfall.Game;

/// <summary>Sets off the explosions of what has died.</summary>
public sealed class BoomAttackSystem : TSSystem<BoomAttackComponent>
{
    public event MonsterHit? createHarm;

    protected override void Update(BoomAttackComponent boom)
    {
        // A unit without an HpComponent counts as dead and explodes too.
        if (boom.isCreateHarm || boom.GetEntityComponent<HpComponent>() is { isDead: false }) return;
        if (!boom.isInit)
        {
            boom.isInit = true;
            // Otherwise waitCountTime stays 0 from Load, and the strike follows in this same tick.
            if (boom.GetEntityComponent<AnimationComponent>() is { deadName.Length: > 0 }) boom.waitCountTime = boom.waitTime;
        }
        if ((boom.waitCountTime -= TSWorld.baseUpdateTime) > 0) return;
        boom.isCreateHarm = true;
        var strength = boom.GetEntityComponent<BaseInfoComponent>()?.Strength ?? 1;
        SelectEnemySystem.Strike(boom, boom.boomTransform.Position, 360, boom.boomRadius, boom.boomAttack * strength, createHarm, boom.buffId);
    }
}
