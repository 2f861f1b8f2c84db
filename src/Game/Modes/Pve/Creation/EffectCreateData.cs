using System.Numerics;

namespace Keepfall.Game;

/// <summary>An effect that a monster shows.</summary>
public sealed class EffectCreateData
{
    public enum EffectCreateConditionType
    {
        /// <summary>When it appears.</summary>
        Born,

        /// <summary>When it dies.</summary>
        Dead,

        /// <summary>During an action.</summary>
        Action,
    }

    readonly EffectCreateConditionType conditionType;

    readonly string actionName;
    readonly string effectName;

    /// <summary>It goes with the monster.</summary>
    readonly bool isIn;
    readonly Vector3 createPos;

    /// <summary>Seconds; 0 for as long as the monster lives.</summary>
    readonly float showTime;
    readonly float scale;

    bool isCreate;

    /// <param name="text">Effect, condition, 1 for staying where it appears, place, seconds, scale, and the action, separated by commas.</param>
    public EffectCreateData(string text)
    {
        var values = text.Split(',');
        if (values.Length < 6) throw new FormatException($"an effect of a monster has six or seven values, not \"{text}\"");
        effectName = values[0];
        conditionType = (EffectCreateConditionType)values[1].GetStrVal(0);
        isIn = values[2] != "1";
        createPos = NewPveData.PlaceOf(values[3]);
        (showTime, scale) = (values[4].GetStrVal(0f), values[5].GetStrVal(0f));
        actionName = values.ElementAtOrDefault(6) ?? "";
    }

    /// <summary>Lets the effect of an action that is over show again.</summary>
    public void RenewAction(PlayAnimBaseInfo action) => isCreate &= conditionType != EffectCreateConditionType.Action || !Accompanies(action);

    /// <summary>Whether it is to appear now.</summary>
    public bool IsDue(bool isDead, PlayAnimBaseInfo? action)
    {
        if (isCreate || isDead != (conditionType == EffectCreateConditionType.Dead)) return false;
        isCreate = conditionType switch
        {
            EffectCreateConditionType.Born or EffectCreateConditionType.Dead => true,
            EffectCreateConditionType.Action => action is not null && Accompanies(action),
            _ => throw new ArgumentOutOfRangeException(nameof(action), conditionType, effectName),
        };
        return isCreate;
    }

    /// <summary>Null if there is no such effect.</summary>
    /// <returns>Only an effect that stays until the monster is gone.</returns>
    public TSEntity? Show(TSWorld world, Transform owner, Transform effectPoint)
    {
        if (world.CreateEntity(effectName, "", EntityType.Effect, isIn ? effectPoint.Object : null) is not { } effect)
        {
            Log.Error($"不存在目标特效 {effectName}");
            return null;
        }
        effect.AddTsComponent<EffectInfoComponent>().showTime = showTime;
        if (isIn) effect.Transform.LocalPosition = createPos;
        else effect.Transform.Position = owner.Position + createPos;
        effect.Transform.LocalScale = new(scale);
        effect.Object.Active = true;
        return showTime > 0 ? null : effect;
    }

    /// <summary>A blow, which has no name, shows the effects of all actions.</summary>
    bool Accompanies(PlayAnimBaseInfo action) => action is NearAttackData || action.actionName.Length > 0 && action.actionName == actionName;
}
