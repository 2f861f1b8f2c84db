namespace Keepfall.Game;

/// <summary>Lets monsters strike the target in front of them, and all else that is there.</summary>
public sealed class MonsterNearAttackSystem : TSSystem<NearComponent>
{
    /// <summary>Raised for each unit that is hit.</summary>
    public event MonsterHit? createHarm;

    protected override void Update(NearComponent near)
    {
        if (near.GetEntityComponent<HpComponent>() is { isDead: true } || near.GetEntityComponent<WaitAttackTimeComponent>() is not null) return;
        var blow = near.nearAttackData;
        if (!blow.IsReady()) return;
        if (!blow.waitAnim)
        {
            if (near.GetEntityComponent<SelectEnemyComponent>() is { statusType: SelectEnemyStatusType.Lock, lockTarget: true })
                AnimationSystem._CreateAnimData(near, blow);
        }
        else if (blow is { isPlayAnim: true, createHarm: false } && blow.Strikes())
        {
            blow.createHarm = true;
            SelectEnemySystem.Strike(near, blow.attackPos.Position, blow.attackAngle, blow.attackRadius, blow.attack, createHarm);
            if (blow.animName.Length == 0) blow.SetEnd();
        }
    }
}
