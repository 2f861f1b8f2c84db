/*
 * Runs each monster's queue of animations and the actions tied to them. _CreateAnimData puts an
 * action into the queue, which AnimationComponent keeps sorted by Rank; Update counts animTime
 * down and lets TakeNext end the present animation and start the next. Start and End inform
 * JudgeAttackComponent, stop and resume movement and switch the state of SelectEnemyComponent.
 * With nothing to play, Update loops the standing or walking animation.
 */
namespace Keepfall.Game;

/// <summary>
/// Plays the monsters' animations one after the other, the most urgent first. What happens during one begins and ends with it.
/// </summary>
public sealed class AnimationSystem : TSSystem<AnimationComponent>
{
    /// <summary>Asks for the animation of an attack, a skill or a call. Without an animation it begins at once.</summary>
    public static void _CreateAnimData(TSComponent component, PlayAnimBaseInfo action)
    {
        // Set before anything else, since DoubleHitSystem asks again in each tick in which it
        // finds this false.
        action.waitAnim = true;
        if (action.animName.Length == 0)
        {
            action.isPlayAnim = true;
            action.Begin();
            component.GetEntityComponent<JudgeAttackComponent>()?.SetAttackStart(action);
        }
        else if (component.GetEntityComponent<AnimationComponent>() is { } animation)
        {
            action.isPlayAnim = false;
            animation.SetData(new(action.animType, action.animName, action));
            action.Begin();
        }
        else Log.Error($"不存在动画组件 {action.GetType().Name} {component.entity}");
    }

    protected override void Update(AnimationComponent animation)
    {
        if (animation.hitCountTime > 0) animation.hitCountTime -= TSWorld.baseUpdateTime;
        if (animation.IsBusy)
        {
            animation.isStandby = false;
            animation.animTime -= TSWorld.baseUpdateTime;
            // Standing leaves animTime at or below zero, so an animation queued meanwhile begins
            // in this same update.
            if (animation.animTime <= 0 || IsCutShort(animation)) TakeNext(animation);
        }
        else if (!animation.isStandby || animation.useStandbyName != animation.currentAnimName)
        {
            // Reached after a busy spell or a change of useStandbyName; PlayAnimByName then
            // records the name, so the loop isn't restarted each tick.
            animation.isStandby = true;
            if (animation.standbyType == StandbyType.Forward) OfferSound(animation, SoundType.Move);
            animation.PlayAnimByName(animation.useStandbyName, AnimType.Standby);
        }
    }

    static bool IsCutShort(AnimationComponent animation)
    {
        if (animation.animDatas is not [var next, ..]) return false;
        // The order type decides, not Rank: a normal attack (rank 3) gives way to a special one
        // (2), but a skill of normal order (1) and a death (5) wait until it is over. An empty
        // selectAnimData has the type Skill, the zero value, and lands in the last arm.
        return animation.selectAnimData switch
        {
            { type: AnimType.Hit } => true,
            { type: AnimType.Attack, attackOrderType: AnimAttackOrderType.Normal } => next.attackOrderType == AnimAttackOrderType.Special,
            _ => false,
        };
    }

    static void TakeNext(AnimationComponent animation)
    {
        var over = animation.selectAnimData;
        animation.selectAnimData = default;
        if (over.Exists) End(animation, over);
        // Drops what was queued, so that no waiting attack follows the death.
        if (over is { Exists: true, type: AnimType.Dead }) animation.animDatas.Clear();
        if (animation.animDatas is not [var next, ..]) return;
        animation.animDatas.RemoveAt(0);
        animation.selectAnimData = next;
        animation.PlayAnimByName(next.animName, next.type);
        Start(animation, next);
    }

    static void Start(AnimationComponent animation, in AnimData started)
    {
        if (started.action is not { } action)
        {
            OfferSound(animation, started.type == AnimType.Dead ? SoundType.Dead : SoundType.Hit);
            return;
        }
        animation.GetEntityComponent<SelectEnemyComponent>()?.statusType = SelectEnemyStatusType.Attack;
        action.isPlayAnim = true;
        if (action.stopMoveAttack) animation.GetEntityComponent<FlyTrackComponent>()?.Stop(SetFlyTrackType.Attack);
        animation.GetEntityComponent<JudgeAttackComponent>()?.SetAttackStart(action);
        OfferSound(animation, SoundType.Action, action.actionName);
    }

    static void End(AnimationComponent animation, in AnimData ended)
    {
        // The pause between hits counts from the end of this one; SetData refuses further hits
        // until it has run out.
        if (ended.type == AnimType.Hit) animation.hitCountTime = AnimationComponent.hitTime;
        if (ended.action is not { } action) return;
        // Only a state still at Attack goes back; one that changed during the animation is kept.
        if (animation.GetEntityComponent<SelectEnemyComponent>() is { statusType: SelectEnemyStatusType.Attack } eyes)
            eyes.statusType = SelectEnemyStatusType.Detection;
        EndAction(animation, action);
        animation.GetEntityComponent<CreateEffectComponent>()?.RenewAction(action);
    }

    /// <summary>Ends an attack, a skill or a call, and lets the monster walk on.</summary>
    public static void EndAction(TSComponent component, PlayAnimBaseInfo action)
    {
        action.SetEnd();
        if (action.stopMoveAttack) component.GetEntityComponent<FlyTrackComponent>()?.Resume(SetFlyTrackType.Attack);
        component.GetEntityComponent<JudgeAttackComponent>()?.SetAttackEnd(action);
    }

    static void OfferSound(TSComponent component, SoundType type, string actionName = "")
    {
        if (component.GetEntityComponent<SoundComponent>() is { } sounds) sounds.AddSound(sounds.GetData(type, actionName));
    }
}
