namespace Keepfall.Game;

/// <summary>It explodes when it dies.</summary>
public sealed class BoomAttackComponent : TSComponent
{
    /// <summary>Seconds from its death to the explosion, for one that shows its death, and how many of them have passed.</summary>
    public float waitTime, waitCountTime;

    /// <summary>Half the radius of the explosion.</summary>
    public float boomRadius;
    public float boomAttack;
    public int buffId;
    public Transform boomTransform = null!;
    public bool isInit, isCreateHarm;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        boomTransform = entity.GetTargetPosByType(PosType.Boom);
        isInit = isCreateHarm = false;
        waitCountTime = 0;
    }

    public void SetData(float time, float attack, float radius, int buffId = -1) =>
        (waitTime, boomAttack, boomRadius, this.buffId) = (time, attack, radius, buffId);
}
